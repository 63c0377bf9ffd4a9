/*
 * Draws the login form and signs in with e-mail and password. Both fields are controlled by state,
 * and logIn, reached from the button and from the go key of the password field, hands them to
 * signInWithPassword. The outcome takes one of three ways: to a new root, to the drawer for
 * unconfirmed accounts, or to a failure message within the form. While an attempt runs, loading
 * blocks the form and further attempts. Appearing hides the splash and puts the cursor into the
 * e-mail field.
 */
import { useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { Header } from '#app/design/chrome/Header';
import { HealthBanner } from '#app/design/chrome/HealthBands';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { TextField } from '#app/design/fields/TextField';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { VerifyAccountOverlay } from '#app/design/sheets/EmailNotices';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { showRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { BannerNetworkOffline } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { openPrivacyNotice } from '#app/screens/shell/WebView/openPrivacyNotice';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { sendActivationLink } from '#app/services/backend/account';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { isRefused, isUnconfirmed, signInWithPassword } from '../signIn/signIn';
import { signInServices } from '../signIn/signInServices';

/**
 * Refused marks both fields and shows the market's own text from aemData; unreachable leaves the
 * fields unmarked and shows the UNREACHABLE text.
 */
type SignInFailure = 'refused' | 'unreachable';

const UNREACHABLE = 'We can’t reach our service. Please check your internet connection and try again.';

export function Login({ componentId, aemData, tenant }: ScreenProps) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [loading, setLoading] = useState(false);
  const [failure, setFailure] = useState<SignInFailure | null>(null);
  // Both field refs serve to move the cursor from code: to the e-mail on appearing, to the
  // password from the next key and again after a failure.
  const emailField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);
  const verifyAccount = useRef<BottomSliderHandle>(null);
  const lifetime = useLifetime();

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // Focus waits for running interactions to end; the optional call covers a field that is gone
      // by then.
      runAfterInteractions(() => emailField.current?.focus());
    },
  });

  const goBack = () => {
    Keyboard.dismiss();
    void Navigation.pop(componentId);
  };

  // Reports only the name of the field that lost focus, not the text typed into it.
  const reportField = (name: string) => new AnalyticsHelper().logFirebaseEventFormChanged(name);

  const openPasswordReset = () => {
    new AnalyticsHelper().logFirebaseEventClick('forgot_password');
    Keyboard.dismiss();
    pushStackScreen(componentId, Screens.ForgotPassword);
  };

  const logIn = async () => {
    // The go key calls this directly, so the loading state of the button alone would not stop a
    // second attempt from there.
    if (loading) return;
    setLoading(true);
    // An earlier failure is cleared first, so that its message and the marks on the fields do not
    // stand while the new answer is awaited.
    setFailure(null);
    const [isSignedIn, error] = await signInWithPassword({ email, password }, signInServices, lifetime);
    // An aborted lifetime ends the run here, before the root, the state, the drawer or the focus
    // is touched.
    if (lifetime.aborted) return;
    if (isSignedIn) {
      // loading stays true on success, so the form remains blocked until the new root takes the
      // place of this screen.
      void showRoot();
      return;
    }
    // Has to come before the branches below, as both leave the user on this screen with a form
    // that must work again.
    setLoading(false);
    // Checked before the other failures and leaves failure null: the drawer takes the place of a
    // message in the form.
    if (isUnconfirmed(error)) {
      Keyboard.dismiss();
      verifyAccount.current?.show();
      return;
    }
    // Whatever isRefused does not recognise counts as unreachable. Both texts are kept, and the
    // cursor goes to the password so that it can be corrected and sent again.
    setFailure(isRefused(error) ? 'refused' : 'unreachable');
    passwordField.current?.focus();
  };

  const resendEmail = () => {
    new AnalyticsHelper().logFirebaseEventClick('resend_email');
    return sendActivationLink(email);
  };

  // The banner is left out only where the market lists its services without this one: a missing
  // list gives undefined and then true, an empty list gives false.
  const showsAgeWarning =
    tenant.supported_services?.includes(SupportedServices.ONBOARDING_AGE_WARNING) ?? true;

  return (
    <RectView dynamicTheme>
      <Header onPressLeft={goBack} />
      <SectionTitle>{getAemRawHeaderLabel(aemData.LOGIN_HEADER)}</SectionTitle>
      <KeyboardAvoidingView behavior="height" style={[styles.form, loading && styles.blocked]}>
        <ScrollView
          style={styles.form}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
        >
          <View style={styles.fields}>
            <TextField
              innerRef={emailField}
              label={getAemRawTextLabel(aemData.LOGIN_EMAIL_LABEL)}
              placeholder={getAemRawTextLabel(aemData.LOGIN_EMAIL_PLACEHOLDER_2)}
              showRequired={false}
              keyboardType="email-address"
              autofill="username"
              returnKeyType="next"
              submitBehavior="submit"
              value={email}
              hasError={failure === 'refused'}
              onChangeText={setEmail}
              onBlur={() => reportField('email')}
              onSubmitEditing={() => passwordField.current?.focus()}
            />
            <TextField
              innerRef={passwordField}
              label={getAemRawTextLabel(aemData.LOGIN_PASSWORD_LABEL)}
              placeholder={getAemRawTextLabel(aemData.LOGIN_PASSWORD_PLACEHOLDER)}
              showRequired={false}
              secureTextEntry
              showHide
              autofill="current-password"
              returnKeyType="go"
              value={password}
              hasError={failure === 'refused'}
              onChangeText={setPassword}
              onBlur={() => reportField('password')}
              onSubmitEditing={logIn}
            />
            <TouchableText onPress={openPasswordReset} style={styles.forgotPassword}>
              {getAemRawTextLabel(aemData.LOGIN_FORGOT_PWD)}
            </TouchableText>
            {failure && (
              <InfoPrompt type={PromptTypes.Error} style={styles.failure}>
                {failure === 'refused'
                  ? getAemRawTextLabel(aemData.LOGIN_FAILURE_MESSAGE)
                  : inUserLanguage(UNREACHABLE)}
              </InfoPrompt>
            )}
          </View>
          <PrivacyPolicyDisclaimer
            onPress={() => openPrivacyNotice(tenant)}
            style={styles.privacy}
            boldTextStyle={styles.privacyLink}
          >
            {getAemRawTextLabel(aemData.LOGIN_PRIVACY_POLICY)}
          </PrivacyPolicyDisclaimer>
        </ScrollView>
        {showsAgeWarning && (
          <HealthBanner
            title={getAemRawTextLabel(aemData.LOGIN_AVKO_DISCLAIMER_DETAIL_AGE)}
            subtitle={getAemRawTextLabel(aemData.LOGIN_AVKO_DISCLAIMER_DETAIL)}
          />
        )}
        <CtaButtonsContainer>
          <QeloButton disabled={!email} loading={loading} onPress={logIn}>
            {getAemRawCtaItemLabel(aemData.LOGIN_BTN_LOGIN)}
          </QeloButton>
        </CtaButtonsContainer>
      </KeyboardAvoidingView>
      <BannerNetworkOffline />
      <VerifyAccountOverlay
        ref={verifyAccount}
        aemData={aemData}
        email={email}
        onLogin={() => verifyAccount.current?.hide()}
        onEmailNotReceived={resendEmail}
      />
    </RectView>
  );
}

/**
 * blocked takes touches from everything inside the form, while the header lies outside it, so
 * going back still works during an attempt. In content, flexGrow and space-between push the
 * privacy text to the lower end when the fields do not fill the height.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  blocked: { pointerEvents: 'none' },
  content: { flexGrow: 1, justifyContent: 'space-between', rowGap: ScaledValue(20) },
  fields: { paddingHorizontal: ScaledValue(28), paddingTop: ScaledValue(28), rowGap: ScaledValue(10) },
  forgotPassword: { alignSelf: 'flex-start', marginTop: 0 },
  failure: { marginTop: ScaledValue(8) },
  privacy: { backgroundColor: 'transparent', paddingHorizontal: ScaledValue(28) },
  privacyLink: { textDecorationColor: colors.darkGrey },
});
