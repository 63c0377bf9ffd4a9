/*
 * Shows a prompt with a question and an underlined link text; pressing it anywhere starts the
 * sign-up over, once.
 */
import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { startOver } from './startOver';

/** For those who live in another country than the one they chose. */
export function StartOverPrompt({ aemData }: { aemData: AemData }) {
  // A ref changes at once, without waiting for a render, so a quick second press already finds it
  // true. It is not set back while the prompt is mounted.
  const isPressed = useRef(false);

  const press = () => {
    if (isPressed.current) return;
    isPressed.current = true;
    void startOver();
  };

  return (
    <InfoPrompt type={PromptTypes.Info} onPress={press}>
      <Text>
        {`${getAemRawTextLabel(aemData.REGISTRATION_CHANGE_COUNTRY)} \n`}
        <Text style={styles.link}>{getAemRawTextLabel(aemData.REGISTRATION_CHANGE_COUNTRY_LINK)}</Text>
      </Text>
    </InfoPrompt>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
