/*
 * Lets the user ask for a link to reset the password. The address goes from the field through
 * sendLink to the backend, and then the overlay asks the user to check their email; dismissing it
 * leads back to the screen before. The loading state blocks the form and a second request, and the
 * screen's lifetime keeps a late answer from touching a screen that is gone.
 */
import { useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, type TextInput } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { TextField } from '#app/design/fields/TextField';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { CheckEmailOverlay } from '#app/design/sheets/EmailNotices';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { bodyText } from '#app/design/texts/textLooks';
import { ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { forgotPassword } from '#app/services/backend/account';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { isEmailAddress } from './isEmailAddress';

export function ForgotPassword({ componentId, aemData }: ScreenProps) {
  const [email, setEmail] = useState('');
  const [loading, setLoading] = useState(false);
  // Holds the overlay back until the screen has appeared and its transition is over, which keeps
  // the first render light.
  const [renderLazyContent, setRenderLazyContent] = useState(false);
  const emailField = useRef<TextInput>(null);
  const checkEmail = useRef<BottomSliderHandle>(null);
  const lifetime = useLifetime();

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // Focus waits for the transition too, so that the keyboard does not rise in the middle of
      // it.
      runAfterInteractions(() => {
        setRenderLazyContent(true);
        emailField.current?.focus();
      });
    },
  });

  const goBack = () => {
    Keyboard.dismiss();
    void Navigation.pop(componentId);
  };

  // Reached from the button and from the keyboard's send key. The button is disabled until
  // isEmailAddress accepts the text, but the key is not, so the checks for a running request and
  // an empty address belong here.
  const sendLink = async () => {
    if (loading) return;
    const analytics = new AnalyticsHelper();
    analytics.logFirebaseEventClick('next');
    // Spaces around the address are dropped for the request; a field with nothing but spaces sends
    // nothing.
    const address = email.trim();
    if (!address) return;
    Keyboard.dismiss();
    setLoading(true);
    // The answer stays the same whatever comes back: nobody learns here who has an account.
    await forgotPassword(address);
    // The header's back button still works while the request runs, so the screen may have been
    // left by now. Without this stop, the email step would be logged for a screen nobody sees.
    if (lifetime.aborted) return;
    setLoading(false);
    checkEmail.current?.show();
    analytics.logFirebaseEventScreenView('reset_password_email_sent');
  };

  // Hides the overlay and sets LastScreenHolder back before leaving, so that the holder is already
  // up to date when the screen is popped.
  const returnToLogin = () => {
    new AnalyticsHelper().logFirebaseEventClick('next');
    checkEmail.current?.hide();
    LastScreenHolder.resetToPrevious();
    goBack();
  };

  // The blocked style covers the field and the button but not the header, so the user can leave
  // during a slow request. Taps handled by a child work while the keyboard is open, without a
  // first tap to close it.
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
          <HTMLParser id="LOGIN_RESET_CONTENT" textStyle={styles.text} boldTextStyle={styles.boldText}>
            {getAemRawTextLabel(aemData.LOGIN_RESET_CONTENT)}
          </HTMLParser>
          <TextField
            innerRef={emailField}
            label={getAemRawTextLabel(aemData.LOGIN_EMAIL_LABEL)}
            placeholder={getAemRawTextLabel(aemData.LOGIN_EMAIL_PLACEHOLDER)}
            showRequired={false}
            keyboardType="email-address"
            returnKeyType="send"
            value={email}
            onChangeText={setEmail}
            onBlur={() => new AnalyticsHelper().logFirebaseEventFormChanged('email')}
            onSubmitEditing={sendLink}
          />
        </ScrollView>
        <CtaButtonsContainer>
          <QeloButton disabled={!isEmailAddress(email)} loading={loading} onPress={sendLink}>
            {getAemRawCtaItemLabel(aemData.LOGIN_BTN_RESEND_LINK)}
          </QeloButton>
        </CtaButtonsContainer>
      </KeyboardAvoidingView>
      {renderLazyContent && (
        <CheckEmailOverlay ref={checkEmail} aemData={aemData} email={email} onDismiss={returnToLogin} />
      )}
    </RectView>
  );
}

/**
 * Taking away pointer events stops touches without changing how the form looks.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  blocked: { pointerEvents: 'none' },
  content: { paddingHorizontal: ScaledValue(28), paddingVertical: ScaledValue(28), rowGap: ScaledValue(28) },
  text: bodyText,
  boldText: { fontWeight: 'bold' },
});
