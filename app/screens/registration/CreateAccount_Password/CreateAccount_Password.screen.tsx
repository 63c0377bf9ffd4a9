/*
 * Asks for a new password twice and goes on to the name step. testPassword judges both texts on
 * each render, and its list feeds the badges, the state of the button, the analytics and the check
 * in goOn. Only the password is kept; the repeated text lives in this screen alone.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { PasswordRuleBadge } from '#app/design/fields/PasswordRuleBadge';
import { TextField } from '#app/design/fields/TextField';
import { ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { leaveStep } from '../signup/leaveStep';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { testPassword } from './passwordRules';

const analytics = new AnalyticsHelper();

export function CreateAccount_Password({ componentId, aemData, tenant, accountData }: SignUpProps) {
  // An empty text when nothing was kept, so the fields start controlled and the rules have a
  // string to test.
  const [password, setPassword] = useState(() => recallSignUp(accountData).password ?? '');
  // Starts equal to the recalled password, so a user who comes back finds both fields filled and
  // the matching rule met. Afterwards the two change apart from each other.
  const [confirmPassword, setConfirmPassword] = useState(password);
  const passwordField = useRef<TextInput>(null);
  const confirmField = useRef<TextInput>(null);

  // Worked out from the two texts instead of being stored, so it cannot lag behind them.
  const rules = testPassword(password, confirmPassword);
  // The names of the unmet rules, in the order of the badges; an empty list means the password
  // will do. "abc" typed twice leaves four: length, special character, number and uppercase.
  const broken = rules.filter(({ matches }) => !matches).map(({ name }) => name);

  // Runs when the second field is left, and reports both fields as changed at that point.
  const reportForm = () => {
    analytics.logFirebaseEventFormChanged('password');
    analytics.logFirebaseEventFormChanged('password_confirmation');
    // All unmet rules go out as one event, their names joined by a bar.
    if (broken.length > 0) analytics.logFirebaseEventValidationError('password', broken.join('|'));
  };

  // Serves the button and the submit key of the second field. The key does not heed the disabled
  // button, so the rules are tested here as well.
  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    if (broken.length > 0) {
      // When matching is the only unmet rule, the password itself is good and just the repeat
      // needs typing: "Abcdef1!" repeated as "Abcdef1" leads to the second field. With any other
      // rule unmet the focus goes to the first.
      const isOnlyRepeatWrong = broken.length === 1 && broken[0] === 'REGISTRATION_PWD_MATCHING';
      (isOnlyRepeatWrong ? confirmField : passwordField).current?.focus();
      return;
    }
    Keyboard.dismiss();
    // Kept exactly as typed, without trimming, since the rules were tested on that same text.
    keepSignUp({ password });
    // The new password comes after accountData in the spread, so it replaces one from an earlier
    // pass.
    pushStackScreen(componentId, Screens.CreateAccount_FirstName_LastName, undefined, {
      accountData: { ...accountData, password },
    });
  };

  // The rule names are text keys themselves, which is why the badges can get their labels from
  // here.
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_PASSWORD_HEADER)}
      onBack={() => leaveStep(componentId, { password })}
      onShown={() => passwordField.current?.focus()}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
          {textOf('SIGNUP_PRIVACY_POLICY_CONTENT')}
        </PrivacySentence>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_NEXT),
        onPress: goOn,
        disabled: broken.length > 0,
      }}
    >
      <TextField
        innerRef={passwordField}
        label={textOf('REGISTRATION_PASSWORD_LABEL')}
        placeholder={textOf('REGISTRATION_PASSWORD_PLACEHOLDER')}
        requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
        secureTextEntry
        showHide
        autofill="new-password"
        returnKeyType="next"
        submitBehavior="submit"
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={() => confirmField.current?.focus()}
      />
      <TextField
        innerRef={confirmField}
        placeholder={textOf('REGISTRATION_PASSWORD_PLACEHOLDER_CONF')}
        secureTextEntry
        showHide
        autofill="new-password"
        returnKeyType="next"
        submitBehavior="submit"
        value={confirmPassword}
        onChangeText={setConfirmPassword}
        onBlur={reportForm}
        onSubmitEditing={goOn}
      />
      <View style={styles.rules}>
        {rules.map(({ name, matches }) => (
          <PasswordRuleBadge key={name} label={textOf(name)} matches={matches} />
        ))}
      </View>
    </SignUpFrame>
  );
}

const styles = StyleSheet.create({
  rules: { flexDirection: 'row', flexWrap: 'wrap', marginTop: ScaledValue(6) },
});
