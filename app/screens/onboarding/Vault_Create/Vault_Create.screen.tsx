/*
 * Leads through an intro, a PIN, a security question, the creation of the vault and a success
 * message. One state value, step, chooses the film scene, the button text, the screen view that is
 * logged and the layer that is shown. The button runs advance, which moves to the next step or, at
 * the question, calls confirmAnswer; that starts create, whose result leads to the success step,
 * to a failure message or to the root.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { NeedHelp } from '#app/design/buttons/TextLinks';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { LoadingView } from '#app/design/feedback/Loader';
import { PINChooser, type PINChooserHandle, type PinInputValues } from '#app/design/fields/PINChooser';
import { type SecurityAnswer, SecurityQuestionChooser } from '#app/design/fields/SecurityQuestionChooser';
import { Fade } from '#app/design/motion/Fade';
import { InfoOverlay, type InfoOverlayHandle } from '#app/design/sheets/InfoOverlay';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { ScaledValue } from '#app/design/tokens';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { showRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { touchPause } from '#platform/touchPause';
import { joinedPin } from '../vault/joinedPin';
import { KeyboardSafeView } from '../vault/KeyboardSafeView';
import { looks } from '../vault/looks';
import { isStrongEnough } from '../vault/secrets';
import { securityQuestions } from '../vault/securityQuestions';
import { showFailure } from '../vault/showFailure';
import { usageSide } from '../vault/usageSide';
import { VaultConstants } from '../vault/VaultConstants';
import { VaultFilm } from '../vault/VaultFilm';
import { type VaultRoad, vaultCreation } from './vaultCreation';

/**
 * Used as computed keys in the tables below, so the values have to differ: two equal ones would
 * merge their steps.
 */
const { STEP_LANDING, STEP_PIN, STEP_SECURITY_QUESTION, STEP_CREATING, STEP_DONE } = VaultConstants;

const FADE_MS = 300;

/**
 * A null view means that the step logs no screen view. The creating step keeps the button key of
 * the question, so the text does not change while the button fades out. The const assertion keeps
 * the names literal, so that they fit as keys of aemData.
 */
const steps = {
  [STEP_LANDING]: { view: 'vault_create_pin_intro', film: 'welcome', button: 'VAULT_BTN_CREATE' },
  [STEP_PIN]: { view: 'vault_confirm_pin', film: 'form', button: 'VAULT_BTN_CONFIRM_PIN' },
  [STEP_SECURITY_QUESTION]: {
    view: 'vault_security_question',
    film: 'form',
    button: 'VAULT_BTN_CONFIRM_QUESTION',
  },
  [STEP_CREATING]: { view: null, film: 'closing', button: 'VAULT_BTN_CONFIRM_QUESTION' },
  [STEP_DONE]: { view: 'vault_success', film: 'secured', button: 'VAULT_BTN_CONTINUE' },
} as const;

type Step = keyof typeof steps;

/**
 * Both the first value and the one startOver returns to; a question of null means that none is
 * chosen.
 */
const nothingAnswered: SecurityAnswer = { question: null, answer: '' };

const logScreenView = (name: string) => new AnalyticsHelper().logFirebaseEventScreenView(name);

/** Leads through PIN and security question, then makes the vault that guards the user's data. */
export function Vault_Create({
  componentId,
  aemData,
  tenant,
  tenantUserId,
  fromPinReset,
}: ScreenProps & VaultRoad) {
  const [step, setStep] = useState<Step>(STEP_LANDING);
  // Null as long as there is no complete PIN, which keeps the button disabled at that step.
  const [pin, setPin] = useState<string | null>(null);
  const [security, setSecurity] = useState(nothingAnswered);
  const [isAnswerRefused, setIsAnswerRefused] = useState(false);
  // Serves as the React key of both choosers. Raising it from 0 to 1 mounts them anew, which
  // empties the input they hold themselves.
  const [round, setRound] = useState(0);
  const [isSettled, setIsSettled] = useState(false);
  // The lazy initialiser runs once, so every attempt on this screen uses the same function, built
  // from the props of the first render.
  const [createVault] = useState(() => vaultCreation({ tenantUserId, fromPinReset }, usageSide));
  const pinBoxes = useRef<PINChooserHandle>(null);
  const info = useRef<InfoOverlayHandle>(null);
  const lifetime = useLifetime();

  // True with neither a user id nor a PIN reset. It picks the texts of the PIN step and decides
  // whether the notification screen may follow.
  const isFirstTime = !tenantUserId && !fromPinReset;
  const { view, film, button } = steps[step];

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => setIsSettled(true));
    },
  });

  // Runs when the view name changes, so going back to the intro logs it again, while the creating
  // step logs nothing.
  useEffect(() => {
    if (view) logScreenView(view);
  }, [view]);

  // The first empty box gets the focus 300 ms after the PIN step begins. Leaving the step sooner
  // clears the timer, so the keyboard does not open over another step.
  useEffect(() => {
    if (step !== STEP_PIN) return;
    const timer = setTimeout(() => pinBoxes.current?.focusFirstEmptyInput(), FADE_MS);
    return () => clearTimeout(timer);
  }, [step]);

  // Passed to showFailure. It drops the PIN and the answer from this state as well as from the
  // fields, so a new attempt begins with nothing entered.
  const startOver = () => {
    setStep(STEP_LANDING);
    setPin(null);
    setSecurity(nothingAnswered);
    setRound((before) => before + 1);
  };

  const create = async ({ question, answer }: SecurityAnswer) => {
    // The fallbacks only satisfy the types: the PIN step cannot be left forwards without a PIN,
    // and confirmAnswer has checked the question.
    const [isMade, error] = await createVault({ pin: pin ?? '', questionId: question?.id ?? '', answer });
    // The screen may be gone by the time the vault call ends; then neither state nor navigation
    // may be touched.
    if (lifetime.aborted) return;
    // There are three outcomes: an error shows the failure, a made vault shows success, and
    // neither of the two goes straight to the root.
    if (error) showFailure(error, startOver);
    else if (isMade) setStep(STEP_DONE);
    else void showRoot();
  };

  const confirmAnswer = () => {
    // The submit key of the answer field gets here without passing the disabled button, so the
    // input is checked again.
    if (!security.question || !security.answer.trim()) return;
    // A weak answer stays on this step and is marked; the mark disables the button until the
    // answer is edited.
    if (!isStrongEnough(security.answer)) {
      setIsAnswerRefused(true);
      return;
    }
    logClick('secure_my_data');
    // Set before the call starts: at this step the button is disabled and the back key does
    // nothing, so a creation cannot be started twice or left halfway.
    setStep(STEP_CREATING);
    void create(security);
  };

  const leave = () => {
    const offered = tenant.supported_services;
    // A tenant without a list of services counts as offering the question. A first-time user with
    // no list sees the notification screen; with a list that lacks the entry, the root follows, as
    // it does after a PIN reset.
    const isAskedForNews = !offered || offered.includes('ONBOARDING_NOTIFICATION_PREFERENCES');
    if (isFirstTime && isAskedForNews) pushRootScreen(Screens.Onboarding_Notifications);
    else void showRoot();
  };

  // The single handler for the button and for the submit key of the answer field. The creating
  // step matches no branch, so a late press there has no effect.
  const advance = () => {
    // The same button soon confirms something else.
    touchPause.begin();
    if (step === STEP_LANDING) {
      logClick('create_pin');
      setStep(STEP_PIN);
    } else if (step === STEP_PIN && pin) {
      logClick('confirm_pin');
      setStep(STEP_SECURITY_QUESTION);
    } else if (step === STEP_SECURITY_QUESTION) {
      confirmAnswer();
    } else if (step === STEP_DONE) {
      leave();
    }
  };

  // At the intro the key is left to others. From the PIN step it returns to the intro and empties
  // the boxes, and from the question it returns to the PIN. While creating and after success it is
  // taken without effect, since the steps before are over.
  useBackKey(componentId, () => {
    if (step === STEP_LANDING) return false;
    if (step === STEP_PIN) {
      setStep(STEP_LANDING);
      pinBoxes.current?.reset();
    }
    if (step === STEP_SECURITY_QUESTION) setStep(STEP_PIN);
    return true;
  });

  const changePin = (values: PinInputValues) => {
    const entered = joinedPin(values);
    // Logged only once a whole PIN is there, and with the field name alone, so the PIN does not
    // reach analytics.
    if (entered) new AnalyticsHelper().logFirebaseEventFormChanged('vault_pin');
    setPin(entered);
  };

  // Any edit lifts the refusal, which hides the error text and lets the button be pressed again.
  const changeAnswer = (answer: SecurityAnswer) => {
    setSecurity(answer);
    setIsAnswerRefused(false);
  };

  // The overlay changes no step, so the effect that logs views does not notice it and the view is
  // logged here. Until the overlay is mounted the ref is null and nothing opens.
  const showHelp = () => {
    logClick('find_out_more');
    logScreenView('find_out_more');
    info.current?.show({
      title: aemData.VAULT_INFO_HEADER?.getRaw('heading'),
      content: aemData.VAULT_INFO_CONTENT?.getRaw('text', null, looks.spacedParagraph),
    });
  };

  // Decides whether the button is enabled, read at the current step. A chosen question with a
  // typed answer gives true; once that answer is refused, it gives false.
  const isReady = {
    [STEP_LANDING]: true,
    [STEP_PIN]: pin !== null,
    [STEP_SECURITY_QUESTION]: security.question !== null && security.answer !== '' && !isAnswerRefused,
    [STEP_CREATING]: false,
    [STEP_DONE]: true,
  }[step];

  // The steps lie as layers on one stage, and only the current one is shown. The film and the help
  // overlay wait until the first transition has settled. The success heading is mounted at its own
  // step, so aria-live can announce it as it arrives.
  return (
    <RectView dynamicTheme>
      {isSettled && <VaultFilm scene={film} />}
      <Header transparentBackground>
        <BrandLogo />
      </Header>
      <View style={styles.stage}>
        <Fade shown={step === STEP_LANDING} style={[styles.layer, styles.words]}>
          <Text role="heading" aria-level={1} style={looks.title}>
            {getAemRawHeaderLabel(aemData.VAULT_HEADER)}
          </Text>
          <HTMLParser id="VAULT_CONTENT" textAlign="center" textStyle={looks.body} boldTextStyle={looks.bold}>
            {getAemRawTextLabel(aemData.VAULT_CONTENT)}
          </HTMLParser>
        </Fade>
        <Fade shown={step === STEP_PIN} style={styles.layer}>
          <KeyboardSafeView scrollViewProps={formProps}>
            <PINChooser
              key={round}
              ref={pinBoxes}
              validateEmptyValues
              label={getAemRawTextLabel(
                isFirstTime ? aemData.VAULT_STEP_PIN_TITLE : aemData.VAULT_RESET_PIN_TITLE,
              )}
              onChange={changePin}
            />
            <InfoPrompt type={PromptTypes.Alert} style={styles.prompt}>
              {getAemRawTextLabel(
                isFirstTime
                  ? aemData.VAULT_FIRST_TIME_USER_CREATE_PIN
                  : aemData.VAULT_RESET_PIN_AFTER_FORGETTING,
              )}
            </InfoPrompt>
          </KeyboardSafeView>
        </Fade>
        <Fade shown={step === STEP_SECURITY_QUESTION} duration={150} style={styles.layer}>
          <KeyboardSafeView scrollViewProps={formProps}>
            <SecurityQuestionChooser
              key={round}
              label={getAemRawTextLabel(aemData.VAULT_STEP_QUESTION_TITLE)}
              data={securityQuestions(tenant, aemData)}
              answerError={isAnswerRefused}
              onChange={changeAnswer}
              onSubmitEditing={advance}
            />
            {isAnswerRefused && (
              <InfoPrompt type={PromptTypes.Error}>
                {getAemRawHeaderLabel(aemData.VAULT_STEP_QUESTION_TITLE)}
              </InfoPrompt>
            )}
          </KeyboardSafeView>
        </Fade>
        <Fade shown={step === STEP_CREATING} style={[styles.layer, styles.words]}>
          {step === STEP_CREATING && <LoadingView style={styles.spinner} />}
        </Fade>
        <Fade shown={step === STEP_DONE} style={[styles.layer, styles.words]}>
          {step === STEP_DONE && (
            <Text role="heading" aria-level={1} aria-live="polite" style={looks.title}>
              {getAemRawHeaderLabel(aemData.VAULT_SECURED_HEADER)}
            </Text>
          )}
        </Fade>
      </View>
      <Fade shown={step !== STEP_CREATING}>
        <CtaButtonsContainer transparentBackground>
          <QeloButton disabled={!isReady} onPress={advance}>
            {getAemRawCtaItemLabel(aemData[button])}
          </QeloButton>
          {step !== STEP_DONE && (
            <NeedHelp onPress={showHelp} style={styles.help}>
              {getAemRawTextLabel(aemData.VAULT_PIN_LINK)}
            </NeedHelp>
          )}
        </CtaButtonsContainer>
      </Fade>
      {isSettled && <InfoOverlay ref={info} />}
    </RectView>
  );
}

/**
 * The layers fill the stage and overlap, so one can fade out while the next fades in at the same
 * place. A percentage padding is measured against the width, also at the top: 42% of a 360 wide
 * parent is about 151.
 */
const styles = StyleSheet.create({
  stage: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill },
  words: {
    justifyContent: 'flex-end',
    alignItems: 'center',
    rowGap: ScaledValue(16),
    paddingHorizontal: ScaledValue(24),
    paddingBottom: ScaledValue(24),
  },
  // Below the small lock of the film.
  form: {
    flexGrow: 1,
    paddingHorizontal: ScaledValue(28),
    paddingTop: '42%',
    paddingBottom: ScaledValue(16),
  },
  prompt: { marginTop: ScaledValue(16) },
  spinner: { width: ScaledValue(46), height: ScaledValue(46) },
  help: { marginTop: ScaledValue(8) },
});

/**
 * Has to follow the styles, which it reads while the module loads; the component needs it only
 * when it renders. The handled setting lets a tap reach a control while the keyboard is open,
 * instead of just closing it.
 */
const formProps = { contentContainerStyle: styles.form, keyboardShouldPersistTaps: 'handled' } as const;
