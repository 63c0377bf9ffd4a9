/*
 * Renders one name input and, as a separate component, the message for its fault. Both build their
 * text keys from kind, so the same code serves either name. They hold no state: value, fault and
 * handlers come from useName by way of the screen.
 */
import type { Ref } from 'react';
import type { TextInput } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TextField, type TextFieldProps } from '#app/design/fields/TextField';
import { FieldError } from '../signup/FieldError';
import { LONGEST_NAME, type NameFault } from './names';

type NameFieldProps = Pick<TextFieldProps, 'autofill' | 'returnKeyType' | 'onSubmitEditing'> & {
  /** The part of the text keys that tells the two fields apart. */
  kind: 'FIRST_NAME' | 'LAST_NAME';
  aemData: AemData;
  /**
   * The text as typed, not the capitalised form that useName gives to the screen.
   */
  value: string;
  /**
   * Only marks the field; the words come from NameFaultPrompt.
   */
  hasError: boolean;
  onChangeText: (text: string) => void;
  onBlur: () => void;
  ref: Ref<TextInput>;
};

export function NameField({ kind, aemData, ref, ...field }: NameFieldProps) {
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <TextField
      {...field}
      ref={ref}
      label={textOf(`REGISTRATION_${kind}_LABEL`)}
      placeholder={textOf(`REGISTRATION_${kind}_PLACEHOLDER`)}
      requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
      maxLength={LONGEST_NAME}
      // The one keyboard that suggests no words.
      keyboardType="visible-password"
      autoCapitalize="words"
      submitBehavior="submit"
    />
  );
}

type NameFaultPromptProps = { kind: 'FIRST_NAME' | 'LAST_NAME'; aemData: AemData; fault: NameFault | null };

export function NameFaultPrompt({ kind, aemData, fault }: NameFaultPromptProps) {
  if (!fault) return null;
  // For FIRST_NAME an EMPTY_FIELD fault leads to REGISTRATION_VALIDATION_ERROR_FIRST_NAME_EMPTY.
  // The const assertion keeps the keys as literal types, so the compiler checks them against
  // AemData.
  const keys = {
    EMPTY_FIELD: `REGISTRATION_VALIDATION_ERROR_${kind}_EMPTY`,
    MIN_LENGTH: `REGISTRATION_VALIDATION_ERROR_${kind}`,
    INVALID_CHARS: `REGISTRATION_VALIDATION_ERROR_INVALID_CHRCTS_${kind}`,
    // The field takes no more than the longest name: no text tells of this.
    MAX_LENGTH: null,
  } as const;
  // A null key and missing characters are both dropped before joining. For "An3a!" the message is
  // followed by "3 !".
  const key = keys[fault.error];
  return (
    <FieldError>
      {[key && getAemRawTextLabel(aemData[key]), fault.characters].filter(Boolean).join(' ')}
    </FieldError>
  );
}
