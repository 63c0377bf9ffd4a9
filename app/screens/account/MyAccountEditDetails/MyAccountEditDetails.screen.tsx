/*
 * Shows the signed-in user's name and email in locked fields and takes a new password below them.
 * The user is loaded when the screen appears, with placeholders until a record arrives. One
 * entries object feeds the password fields, the rule badges and the check that enables saving. A
 * successful save leaves the screen; a failed one shows an alert and keeps what was typed. After
 * each await the lifetime is checked first, so that an answer arriving late does nothing to a
 * closed screen.
 */
import { useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { showAlert } from '#app/design/feedback/alerts';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { PasswordRuleBadge } from '#app/design/fields/PasswordRuleBadge';
import { TextField } from '#app/design/fields/TextField';
import { colors, ScaledValue } from '#app/design/tokens';
import type { UserRecord } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { getUserInfo, updateUser } from '#app/services/backend/account';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { canSavePassword, createPasswordChange, type PasswordEntries, passwordRules } from './passwordChange';

/**
 * Each pair joins a field of the user record to the stem of its content keys; the render adds the
 * ending, so firstName reads EDIT_DETAILS_FIRST_NAME_LABEL and
 * EDIT_DETAILS_FIRST_NAME_PLACEHOLDER.
 */
const details = [
  ['firstName', 'EDIT_DETAILS_FIRST_NAME'],
  ['lastName', 'EDIT_DETAILS_LAST_NAME'],
  ['email', 'EDIT_DETAILS_EMAIL'],
] as const;

const analytics = new AnalyticsHelper();

/** Shows who is signed in, and changes the password. */
export function MyAccountEditDetails({ componentId, aemData }: ScreenProps) {
  // Stays null until a load brings a user, and the form is drawn only from then on.
  const [user, setUser] = useState<UserRecord | null>(null);
  const [entries, setEntries] = useState<PasswordEntries>({
    oldPassword: '',
    newPassword: '',
    confirmNewPassword: '',
  });
  const [loading, setLoading] = useState(false);
  // The wrapping arrow matters: createPasswordChange returns a function, and React would call that
  // function as an initializer if it were passed directly. This way it is also made just once per
  // mounted screen.
  const [changePassword] = useState(() => createPasswordChange(updateUser));
  const newField = useRef<TextInput>(null);
  const confirmField = useRef<TextInput>(null);
  const lifetime = useLifetime();

  // The callback runs when OK is pressed; a failed load passes none, as it has nothing to undo.
  const explainFailure = (onPress?: () => void) =>
    showAlert('An error occurred', undefined, [{ text: 'OK', style: 'cancel', onPress }]);

  const load = async () => {
    const [answer] = await getUserInfo();
    if (lifetime.aborted) return;
    if (answer?.user) setUser(answer.user);
    else explainFailure();
  };
  useNavigationAppear(componentId, {
    // The splash goes first, and the request waits for running interactions to end, so that it
    // does not compete with the screen's transition.
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => void load());
    },
  });

  // Shared by the header arrow, the back key and the end of a successful save.
  const leave = () => {
    analytics.logFirebaseEventClick('back');
    void Navigation.pop(componentId);
    return true;
  };
  useBackKey(componentId, leave);

  const isReady = canSavePassword(entries);
  const save = async () => {
    // The button has its own disabled state, but the keyboard's done key calls save directly, so
    // both conditions are tested again here.
    if (loading || !isReady) return;
    analytics.logFirebaseEventClick(Events.SAVE);
    Keyboard.dismiss();
    setLoading(true);
    const isChanged = await changePassword(entries);
    if (lifetime.aborted) return;
    if (!isChanged) {
      // loading stays true while the alert is up and is cleared by its OK button, so the form
      // takes no touches and no second save starts in the meantime.
      explainFailure(() => setLoading(false));
      return;
    }
    setLoading(false);
    leave();
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  // Props common to the three password fields; OLD_PSW, for example, gives
  // EDIT_DETAILS_OLD_PSW_LABEL. The submit behavior keeps a field focused when its return key is
  // pressed, so the keyboard stays up while focus moves on; save therefore dismisses it itself.
  const passwordField = (name: keyof PasswordEntries, key: 'OLD_PSW' | 'NEW_PSW' | 'CONF_NEW_PSW') => ({
    label: textOf(`EDIT_DETAILS_${key}_LABEL`),
    placeholder: textOf(`EDIT_DETAILS_${key}_PLACEHOLDER`),
    secureTextEntry: true,
    showHide: true,
    showRequired: false,
    submitBehavior: 'submit' as const,
    value: entries[name],
    // Builds on the latest entries and not on those of this render, so when two fields change
    // before the next render, as autofill may do, neither change is lost.
    onChangeText: (text: string) => setEntries((current) => ({ ...current, [name]: text })),
  });

  // Taps handled by a control in the scroll view work while the keyboard is open, instead of just
  // closing it.
  return (
    <RectView dynamicTheme>
      <Header onPressLeft={leave} leftIconConfig={{ name: 'back', size: 18 }}>
        <BrandLogo />
      </Header>
      <SectionTitle>{getAemRawHeaderLabel(aemData.EDIT_DETAILS_HEADER)}</SectionTitle>
      <KeyboardAvoidingView behavior="height" style={[styles.form, loading && styles.blocked]}>
        <ScrollView
          style={styles.form}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
        >
          {user ? (
            <>
              {details.map(([field, key]) => (
                <TextField
                  key={field}
                  label={textOf(`${key}_LABEL`)}
                  placeholder={textOf(`${key}_PLACEHOLDER`)}
                  showRequired={false}
                  value={user[field] ?? ''}
                  editable={false}
                  inputContainerStyle={styles.locked}
                />
              ))}
              <TextField
                {...passwordField('oldPassword', 'OLD_PSW')}
                autofill="current-password"
                returnKeyType="next"
                onSubmitEditing={() => newField.current?.focus()}
              />
              <TextField
                {...passwordField('newPassword', 'NEW_PSW')}
                innerRef={newField}
                autofill="new-password"
                returnKeyType="next"
                onSubmitEditing={() => {
                  // Logged when the field is submitted, not at every keystroke, and without the
                  // text.
                  analytics.logFirebaseEventFormChanged('password');
                  confirmField.current?.focus();
                }}
              />
              <TextField
                {...passwordField('confirmNewPassword', 'CONF_NEW_PSW')}
                innerRef={confirmField}
                autofill="new-password"
                returnKeyType="done"
                onSubmitEditing={() => {
                  analytics.logFirebaseEventFormChanged('password_confirmation');
                  // Returns at once if the entries cannot be saved yet, so pressing done too early
                  // changes nothing.
                  void save();
                }}
              />
              <View style={styles.rules}>
                {passwordRules(entries).map(({ name, matches }) => (
                  <PasswordRuleBadge key={name} label={textOf(name)} matches={matches} />
                ))}
              </View>
            </>
          ) : (
            [1, 2, 3, 4, 5].map((bar) => (
              <SkeletonPlaceholder key={bar} width={300} height={32} style={styles.placeholder} />
            ))
          )}
        </ScrollView>
        <View style={styles.footer}>
          <QeloButton loading={loading} disabled={!isReady} onPress={save}>
            {getAemRawCtaItemLabel(aemData.EDIT_DETAILS_BTN_SAVE, 'SAVE')}
          </QeloButton>
        </View>
      </KeyboardAvoidingView>
    </RectView>
  );
}

/**
 * The blocked style covers the fields and the save button but not the header, so the user can
 * still go back during a save.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  blocked: { pointerEvents: 'none' },
  content: {
    paddingTop: ScaledValue(30),
    paddingHorizontal: ScaledValue(27),
    paddingBottom: ScaledValue(20),
  },
  locked: { backgroundColor: colors.lightGrey, borderColor: colors.lightGrey },
  placeholder: { marginBottom: ScaledValue(40), borderRadius: 4 },
  rules: { flexDirection: 'row', flexWrap: 'wrap', marginTop: ScaledValue(10) },
  footer: {
    paddingHorizontal: ScaledValue(27),
    paddingTop: ScaledValue(24),
    paddingBottom: ScaledValue(40),
    backgroundColor: colors.charcoal,
  },
});
