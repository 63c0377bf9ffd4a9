/*
 * Couples the typed text of a phone field with the number that is kept from it. The hook holds the
 * text and tests it on every render; its `fieldProps` are spread into `PhoneField`, which draws
 * the input and the fault, while `number` and `typed` go to the calling step.
 */
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TextField, type TextFieldProps } from '#app/design/fields/TextField';
import type { Market } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { FieldError } from './FieldError';
import { isWrittenInFull, type PhoneFault, showPhoneNumber, testPhoneNumber } from './phoneNumbers';

const faultKeys: Record<PhoneFault, ContentKey> = {
  TOO_SHORT: 'REGISTRATION_PHONE_TOO_SHORT',
  TOO_LONG: 'REGISTRATION_PHONE_TOO_LONG',
  INVALID: 'REGISTRATION_PHONE_INVALID',
};

/** A phone number as it is typed and as it is kept. Nothing is said before the field has been left once. */
export function usePhoneNumber(known: string | undefined, market: Market, reportedName: string) {
  // The known number is read at the first render; a later change of `known` does not overwrite
  // what is being typed.
  const [text, setText] = useState(() => (known ? showPhoneNumber(known, market) : ''));
  const [isChecked, setIsChecked] = useState(false);
  const input = useRef<TextInput>(null);
  // With prefix +353, "087 123 456" yields TOO_SHORT and no number, so `typed` falls back to the
  // raw text.
  const { number, fault } = testPhoneNumber(text, market);

  return {
    /** Undefined while there is no such number. */
    number,
    /** What is there again when the user returns. */
    typed: number ?? text,
    focus: () => input.current?.focus(),
    fieldProps: {
      innerRef: input,
      prefix: isWrittenInFull(text) ? undefined : market.mobile_prefix,
      value: text,
      fault: isChecked && text.trim() ? fault : undefined,
      onChangeText: setText,
      onBlur: () => {
        new AnalyticsHelper().logFirebaseEventFormChanged(reportedName);
        // Stays true from now on, so after the first blur the fault follows each keystroke.
        setIsChecked(true);
      },
    },
  };
}

type PhoneFieldProps = ReturnType<typeof usePhoneNumber>['fieldProps'] &
  Pick<TextFieldProps, 'onSubmitEditing'> & { aemData: AemData };

/**
 * `fault` is taken out of the spread because the input gets just `hasError`; the text is drawn
 * below it.
 */
export const PhoneField = ({ aemData, fault, ...field }: PhoneFieldProps) => (
  <>
    <TextField
      {...field}
      label={getAemRawTextLabel(aemData.REGISTRATION_PHONE_LABEL)}
      requiredLabel={getAemRawTextLabel(aemData.REGISTRATION_FIELD_REQUIRED)}
      keyboardType="phone-pad"
      autofill="tel-national"
      returnKeyType="next"
      submitBehavior="submit"
      hasError={fault !== undefined}
    />
    {fault && <FieldError>{getAemRawTextLabel(aemData[faultKeys[fault]])}</FieldError>}
  </>
);
