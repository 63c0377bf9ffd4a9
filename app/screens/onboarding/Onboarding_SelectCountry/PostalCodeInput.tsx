/*
 * Draws the postal code field with its explanation and, when the code is judged wrong, an error.
 * It keeps no state: each change goes up in capitals, and the parent formats, checks and returns
 * the text as a prop. The capitals are needed because the check of the code accepts no small
 * letters.
 */
import type { RefObject } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { TextField } from '#app/design/fields/TextField';
import { ScaledValue } from '#app/design/tokens';

const REASON =
  'Your postal code allows us to validate your legal age in your province of residence and helps us give you the most personalized experience.';
const WRONG_FORMAT = 'Please enter a valid postal code';

type PostalCodeInputProps = {
  postalCode: string;
  /**
   * Also true while a first code is still unfinished, so no error shows too soon.
   */
  isValidPostalCode: boolean;
  onChangePostalCode: (text: string) => void;
  /**
   * Called when the field loses focus, not by a key of the keyboard.
   */
  onSubmitPostalCode: () => void;
  postalCodeRef?: RefObject<TextInput | null>;
};

export const PostalCodeInput = ({
  postalCode,
  isValidPostalCode,
  onChangePostalCode,
  onSubmitPostalCode,
  postalCodeRef,
}: PostalCodeInputProps) => (
  <View style={styles.box}>
    <TextField
      label="POSTAL CODE"
      placeholder="Postal Code"
      value={postalCode}
      // A keyboard with real keys knows nothing of capitals by default.
      onChangeText={(text) => onChangePostalCode(text.toUpperCase())}
      onBlur={onSubmitPostalCode}
      autoCapitalize="characters"
      hasError={!isValidPostalCode}
      innerRef={postalCodeRef}
    />
    {!isValidPostalCode && (
      <View role="alert">
        <InfoPrompt type={PromptTypes.Error}>{WRONG_FORMAT}</InfoPrompt>
      </View>
    )}
    <InfoPrompt type={PromptTypes.Info}>{REASON}</InfoPrompt>
  </View>
);

const styles = StyleSheet.create({ box: { marginBottom: ScaledValue(18), rowGap: ScaledValue(4) } });
