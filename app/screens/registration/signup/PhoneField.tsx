import type { RefObject } from 'react';
import type { TextInput } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TextField, type TextFieldProps } from '#app/design/catalogue';
import { digitsOf } from './phoneNumbers';

type PhoneFieldProps = Pick<TextFieldProps, 'prefix' | 'onBlur' | 'onSubmitEditing' | 'returnKeyType'> & {
  aemData: AemData;
  value: string;
  onChangeText: (digits: string) => void;
  innerRef: RefObject<TextInput | null>;
};

export const PhoneField = ({ aemData, onChangeText, ...field }: PhoneFieldProps) => (
  <TextField
    {...field}
    label={getAemRawTextLabel(aemData.REGISTRATION_PHONE_LABEL)}
    requiredLabel={getAemRawTextLabel(aemData.REGISTRATION_FIELD_REQUIRED)}
    keyboardType="number-pad"
    autofill="tel-national"
    submitBehavior="submit"
    onChangeText={(text) => onChangeText(digitsOf(text))}
  />
);
