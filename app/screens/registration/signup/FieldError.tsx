/*
 * Renders one error text in an alert prompt with a small gap beneath it, with the prompt's HTML
 * handling switched off.
 */
import { StyleSheet } from 'react-native';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { ScaledValue } from '#app/design/tokens';

/** Says below a field what is wrong with it. */
export const FieldError = ({ children }: { children: string }) => (
  <InfoPrompt type={PromptTypes.Error} infoIcon="alert-circle" useHTML={false} style={styles.prompt}>
    {children}
  </InfoPrompt>
);

const styles = StyleSheet.create({ prompt: { marginBottom: ScaledValue(10) } });
