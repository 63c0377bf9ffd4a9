/*
 * Has an entered PIN judged against the attempts left and, once it is right, turns into the
 * success view on the same screen. The count is read on mounting and replaced by every verdict;
 * when it reaches zero, the screen with the security question is pushed. A right PIN starts
 * restoring the session in the background, and the one button then leads to the root instead of
 * confirming. The flag isRestored chooses the visible layer, the label and the action of the
 * button.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { NeedHelp } from '#app/design/buttons/TextLinks';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { PINChooser, type PINChooserHandle, type PinInputValues } from '#app/design/fields/PINChooser';
import { Fade } from '#app/design/motion/Fade';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { showRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { touchPause } from '#platform/touchPause';
import { joinedPin } from '../vault/joinedPin';
import { KeyboardSafeView } from '../vault/KeyboardSafeView';
import { looks } from '../vault/looks';
import { Paragraphs } from '../vault/Paragraphs';
import { readPinAttempts } from '../vault/pinAttempts';
import { showFailure } from '../vault/showFailure';
import { usageSide } from '../vault/usageSide';
import { VaultFilm } from '../vault/VaultFilm';
import { restoreSession } from './restoreSession';
import { validatePin } from './validatePin';

/** Opens the vault of a user who has made one before. */
export function Vault_Restore_ValidatePIN({
  componentId,
  aemData,
}: Pick<ScreenProps, 'componentId' | 'aemData'>) {
  const [pin, setPin] = useState<string | null>(null);
  const [loading, setLoading] = useState(false);
  const [isInvalid, setIsInvalid] = useState(false);
  // Null means that the count has not been read yet. Neither null nor 0 lets the user confirm, but
  // only a number of 0 or less leads on to the security question.
  const [attemptsLeft, setAttemptsLeft] = useState<number | null>(null);
  const [showAttempts, setShowAttempts] = useState(false);
  const [isRestored, setIsRestored] = useState(false);
  const pinBoxes = useRef<PINChooserHandle>(null);

  // The button needs this in the success view as well, so a right verdict must also carry a count
  // above zero, or the user could not go on.
  const hasAttempts = attemptsLeft !== null && attemptsLeft > 0;

  // The focus waits until running interactions are over. The boxes may be gone by then, hence the
  // optional call.
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => pinBoxes.current?.focusFirstEmptyInput());
    },
  });
  useBackKey(componentId, () => isRestored);

  // The count outlives the screen: if it was used up on an earlier visit, the message appears at
  // once and the effect below leads on without any PIN being entered.
  useEffect(() => {
    void readPinAttempts().then((left) => {
      setAttemptsLeft(left);
      if (left <= 0) setShowAttempts(true);
    });
  }, []);

  const resetPin = () => {
    logClick('forgot_pin');
    pushStackScreen(componentId, Screens.Vault_Restore_ResetPIN);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the last attempt leads on by itself, once.
  useEffect(() => {
    // Tied to the count alone: going from 2 to 1 does nothing, from 1 to 0 pushes the next screen.
    // Whoever comes back from there is not sent on again, since the count has not changed, and can
    // still use the link.
    if (attemptsLeft !== null && attemptsLeft <= 0) resetPin();
  }, [attemptsLeft]);

  // Runs on every change in the boxes. It lifts the refusal, so that a corrected PIN can be
  // confirmed, but leaves the message with the attempts standing until the next confirmation.
  const changePin = (values: PinInputValues) => {
    const entered = joinedPin(values);
    if (entered) new AnalyticsHelper().logFirebaseEventFormChanged('pin');
    setIsInvalid(false);
    setPin(entered);
  };

  // Takes PIN and count as arguments, so the check works with the values of the moment of the
  // press. The previous count is hidden meanwhile, as it may be about to change.
  const confirm = async (entered: string, attempts: number) => {
    logClick('confirm_pin');
    setLoading(true);
    setShowAttempts(false);
    const [verdict, error] = await validatePin(entered, attempts);
    // No verdict means that the PIN could not be judged. The count on the screen and the entered
    // PIN stay as they were, so the same PIN can be confirmed again.
    if (!verdict) {
      showFailure(error, () => setLoading(false));
      return;
    }
    // Once the PIN is right, the same button leads on.
    touchPause.begin();
    setLoading(false);
    // These states belong together. A wrong PIN that leaves 2 attempts marks the boxes, shows the
    // message with 2 and disables the button until the PIN is edited; a right one clears both
    // marks and brings up the success view.
    setIsInvalid(!verdict.isRight);
    setShowAttempts(!verdict.isRight);
    setAttemptsLeft(verdict.attemptsLeft);
    setIsRestored(verdict.isRight);
    // Not waited for, so the success view appears at once and the button can be pressed while the
    // session is still being restored.
    if (verdict.isRight) void restoreSession(usageSide);
  };

  // One button has two meanings. After success it only leads on; before that it confirms a
  // complete PIN that has not just been refused, and never while a check is running. Testing
  // hasAttempts also narrows attemptsLeft to a number for the call.
  const press = () => {
    if (isRestored) {
      logClick('next');
      void showRoot();
    } else if (hasAttempts && pin && !isInvalid && !loading) {
      void confirm(pin, attemptsLeft);
    }
  };

  // Both layers lie in the same stage and fade into each other, while the film is mounted only
  // after success. The attempts text is a template whose first literal $1 gives way to the count:
  // with 2 left, "$1 left" would read "2 left".
  return (
    <RectView dynamicTheme>
      <Header>
        <BrandLogo />
      </Header>
      <SectionTitle>{getAemRawHeaderLabel(aemData.VAULT_RESTORE_HEADER)}</SectionTitle>
      <View style={styles.stage}>
        <Fade shown={!isRestored} duration={150} style={styles.layer}>
          <KeyboardSafeView scrollViewProps={{ contentContainerStyle: styles.form }}>
            <HTMLParser id="VAULT_RESTORE_TITLE" textStyle={styles.title} boldTextStyle={looks.bold}>
              {getAemRawTextLabel(aemData.VAULT_RESTORE_TITLE)}
            </HTMLParser>
            <Paragraphs component={aemData.VAULT_RESTORE_CONTENT} look={looks.paragraph} />
            <PINChooser
              ref={pinBoxes}
              label={getAemRawTextLabel(aemData.VAULT_RESTORE_ENTER_PIN)}
              invalid={isInvalid}
              onChange={changePin}
              style={styles.pin}
            />
            {showAttempts && (
              <InfoPrompt type={PromptTypes.Error} style={styles.attempts}>
                {getAemRawTextLabel(aemData.VAULT_RESTORE_ATTEMPTS).replace('$1', () => String(attemptsLeft))}
              </InfoPrompt>
            )}
          </KeyboardSafeView>
        </Fade>
        <Fade shown={isRestored} style={[styles.layer, styles.success]}>
          {isRestored && (
            <>
              <VaultFilm scene="secured" style={styles.film} />
              <View role="heading" aria-level={1} aria-live="polite">
                <Paragraphs
                  component={aemData.VAULT_SUCCESS_TITLE}
                  field="heading"
                  look={looks.centredTitle}
                />
              </View>
            </>
          )}
        </Fade>
      </View>
      <CtaButtonsContainer>
        <QeloButton
          loading={loading}
          disabled={!hasAttempts || !(isRestored || (pin && !isInvalid))}
          onPress={press}
        >
          {getAemRawCtaItemLabel(
            isRestored ? aemData.VAULT_SUCCESS_BTN_CONTINUE : aemData.VAULT_RESTORE_BTN_CONFIRM,
          )}
        </QeloButton>
        {!isRestored && (
          <NeedHelp onPress={resetPin} disabled={loading} style={styles.forgot}>
            {getAemRawTextLabel(aemData.VAULT_RESTORE_LINK_FORGOT)}
          </NeedHelp>
        )}
      </CtaButtonsContainer>
      {loading && <View style={styles.cover} />}
    </RectView>
  );
}

/**
 * The layers are positioned absolutely so that they overlap and neither shifts the other during
 * the fade. The cover lies above the whole screen while a PIN is checked and keeps touches from
 * the boxes and the link.
 */
const styles = StyleSheet.create({
  stage: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill },
  form: { flexGrow: 1, padding: ScaledValue(28), rowGap: ScaledValue(8) },
  title: { ...looks.body, fontFamily: fontFamilies.MontserratBold, fontSize: ScaledFont(16) },
  pin: { marginTop: ScaledValue(20) },
  attempts: { marginTop: ScaledValue(12) },
  // Behind the header, too: so the lock is clear of the words below it on a short phone.
  film: { top: ScaledValue(-130) },
  success: {
    overflow: 'hidden',
    justifyContent: 'flex-end',
    paddingHorizontal: ScaledValue(36),
    paddingBottom: ScaledValue(48),
  },
  forgot: { marginTop: ScaledValue(8) },
  cover: { ...StyleSheet.absoluteFill, zIndex: 1 },
});
