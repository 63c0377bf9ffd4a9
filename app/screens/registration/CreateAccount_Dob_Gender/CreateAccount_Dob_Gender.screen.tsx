/*
 * Collects a date of birth and, where the tenant lists genders, a gender, then opens the step that
 * chooseNextStep picks. DOBPicker reports each change, and the screen keeps the latest report.
 * From it the render derives dob, which exists only for a date of legal age and alone decides
 * whether the button is enabled. A complete date that fails shows one of two errors, depending on
 * whether it is a possible birth date at all.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { DOBPicker, type DOBPickerHandle, type DobPickerChange } from '#app/design/pickers/DOBPicker';
import { isPossibleBirth } from '#app/design/pickers/dateOfBirth';
import { GenderSelector } from '#app/design/pickers/GenderSelector';
import { ScaledValue } from '#app/design/tokens';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ValidationErrors } from '#app/services/analytics/events';
import { FieldError } from '../signup/FieldError';
import { leaveStep } from '../signup/leaveStep';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { chooseNextStep } from './chooseNextStep';

const analytics = new AnalyticsHelper();

/**
 * Marks a part of the date that is not chosen yet. While day, month or year equals it, the date
 * counts as incomplete and no error is shown or logged.
 */
const UNSET = '--';

/**
 * The tenant's legal age is parsed before it reaches the picker: "18" gives 18, while a missing
 * value gives NaN and so null, as does 0.
 */
export function CreateAccount_Dob_Gender({ componentId, aemData, tenant, accountData }: SignUpProps) {
  const [known] = useState(() => recallSignUp(accountData));
  const [change, setChange] = useState<DobPickerChange | null>(null);
  const [gender, setGender] = useState(known.gender ?? null);
  const picker = useRef<DOBPickerHandle>(null);

  useEffect(() => {
    // A recalled date enters through the picker's handle, which exists only after mounting.
    // Because known never changes, later renders don't repeat this and can't overwrite a date
    // picked since.
    if (known.dob) picker.current?.setDate(known.dob);
  }, [known]);

  const isComplete = (date: DobPickerChange) => ![date.day, date.month, date.year].includes(UNSET);

  const changeDate = (date: DobPickerChange) => {
    // Stored before the test for completeness, so the render follows a half-chosen date as well;
    // only the analytics wait for a whole one.
    setChange(date);
    if (!isComplete(date)) return;
    analytics.logFirebaseEventFormChanged('dob');
    if (!date.legalAge) analytics.logFirebaseEventValidationError('dob', ValidationErrors.INVALID_DATE);
  };

  const changeGender = (code: string) => {
    analytics.logFirebaseEventFormChanged('gender');
    setGender(code);
  };

  // 5 March 1990 becomes 1990/03/05. Without a change, or with a date that is not of legal age,
  // this is undefined and the button stays disabled.
  const dob = change?.legalAge ? change.date.format('YYYY/MM/DD') : undefined;

  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    // The values of this step replace those in accountData. The gender may still be null, since
    // the button doesn't wait for it.
    const data = { ...accountData, dob, gender };
    keepSignUp(data);
    // Gives an address step where no verification is asked for, the instructions while the age is
    // unproven, and otherwise the step after the proof.
    const next = chooseNextStep();
    // Set ahead of the push, so the id is in place before the next step mounts.
    AgeVerificationHolder.setRootComponentId(componentId);
    // The privacy step is pushed without props; other steps receive the data directly.
    const isToldByHolder = next === Screens.CreateAccount_PrivacyPolicy;
    pushStackScreen(componentId, next, undefined, isToldByHolder ? undefined : { accountData: data });
  };

  // The age warning swaps $1 in its text for the legal age. It passes replace a function, so a
  // dollar sign in the value would not be read as a pattern.
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_DOB_HEADER)}
      onBack={() => leaveStep(componentId, { gender, ...(dob && { dob }) })}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
          {textOf('REGISTRATION_PRIVACY_POLICY_DET_2')}
        </PrivacySentence>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_DOB_BTN_NEXT),
        onPress: goOn,
        disabled: !dob,
      }}
    >
      <DOBPicker
        ref={picker}
        aemData={aemData}
        label={textOf('REGISTRATION_DATE_BIRTH_LABEL')}
        requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
        legalAge={Number.parseInt(String(tenant.legal_age), 10) || null}
        onChange={changeDate}
      />
      {tenant.global !== true && (
        <InfoPrompt type={PromptTypes.Info}>
          {textOf('REGISTRATION_DARK_AV_WARNING').replace('$1', () => String(tenant.legal_age ?? ''))}
        </InfoPrompt>
      )}
      {change && isComplete(change) && !change.legalAge && (
        <FieldError>
          {textOf(isPossibleBirth(change.date) ? 'REGISTRATION_INVALID_DOB' : 'REGISTRATION_IMPOSSIBLE_DOB')}
        </FieldError>
      )}
      {tenant.gender?.length ? (
        <GenderSelector
          aemData={aemData}
          genders={tenant.gender}
          label={textOf('REGISTRATION_GENDER_LABEL')}
          value={gender}
          onChange={changeGender}
          style={styles.genders}
          labelContainerStyle={styles.genderLabel}
        />
      ) : null}
    </SignUpFrame>
  );
}

/**
 * The chips get this margin as a negative and their label gets it back, -28 + 28 = 0 in scaled
 * units, so the label stays in line with the other fields. Both styles have to use the same value.
 */
const MARGIN = ScaledValue(28);

const styles = StyleSheet.create({
  // The chips scroll from edge to edge.
  genders: { marginTop: ScaledValue(10), marginHorizontal: -MARGIN },
  genderLabel: { marginHorizontal: MARGIN },
});
