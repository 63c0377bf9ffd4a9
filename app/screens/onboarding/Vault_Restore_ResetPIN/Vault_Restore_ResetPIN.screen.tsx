/*
 * Checks a security answer with the backend and, if it is right, opens the screen for a new PIN
 * with the id of the present vault. A second road opens that screen without an id, for a user who
 * cannot answer. What the chooser reports is kept in state, confirm decides whether it may be
 * sent, and checkAnswer sorts the reply into right, refused or failed. A refusal blocks sending
 * until question or answer changes.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { NeedHelp } from '#app/design/buttons/TextLinks';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { showAlert } from '#app/design/feedback/alerts';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { type SecurityAnswer, SecurityQuestionChooser } from '#app/design/fields/SecurityQuestionChooser';
import { ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { securityAnswerValidate } from '#app/services/backend/vault';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { KeyboardSafeView } from '../vault/KeyboardSafeView';
import { securityPassphrase } from '../vault/secrets';
import { securityQuestions } from '../vault/securityQuestions';
import { showFailure } from '../vault/showFailure';

/** Lets a user who has forgotten the PIN prove the vault by its security question. */
export function Vault_Restore_ResetPIN({ componentId, aemData, tenant }: ScreenProps) {
  // The question is null until the chooser reports one, and confirm sends nothing before that.
  const [{ question, answer }, setSecurity] = useState<SecurityAnswer>({ question: null, answer: '' });
  const [loading, setLoading] = useState(false);
  const [isRefused, setIsRefused] = useState(false);

  const lifetime = useLifetime();
  // An answer of blanks only counts as empty, but the text is handed on untrimmed. A refused
  // answer cannot be sent again until it is changed.
  const isReady = answer.trim() !== '' && !isRefused;

  useNavigationAppear(componentId, { onAppear: splash.hide });

  const changeAnswer = (changed: SecurityAnswer) => {
    setSecurity(changed);
    setIsRefused(false);
  };

  // vaultCreation takes a missing id for a vault that has yet to be stored, not updated. So a
  // right answer without an id ends in an alert instead of opening the next screen.
  const openVault = (tenantUserId: string | undefined) => {
    if (tenantUserId) pushStackScreen(componentId, Screens.Vault_Create, undefined, { tenantUserId });
    else showAlert('An error occurred', 'Bad response received');
  };

  // Every way out that stays on the screen has to end the loading state, or the cover would keep
  // blocking it. The two failures leave that to the callback given to showFailure.
  const checkAnswer = async (questionId: string) => {
    setLoading(true);
    const [session, sessionError] = await getUser();
    // A session without a user id ends here even when reading it gave no error, since the backend
    // is asked by that id.
    if (sessionError || !session?.user?.id) {
      showFailure(sessionError, () => setLoading(false));
      return;
    }
    const { id, userExtra } = session.user;
    // The answer goes out only in the form that securityPassphrase makes of it together with the
    // question, the same function that vaultCreation uses when it encrypts the PIN. The date comes
    // from the user's DOZIZU_EVER_LOGGED entry and is undefined if there is none.
    const [body, error] = await securityAnswerValidate(
      id,
      securityPassphrase({ questionId, answer }),
      userExtra?.find(({ key }) => key === 'DOZIZU_EVER_LOGGED')?.updatedAt,
    );
    // The screen may have ended during the request. A late reply then logs nothing, sets no state
    // and, above all, opens no further screen.
    if (lifetime.aborted) return;
    // Three outcomes are told apart: valid true is right, valid false is a refusal shown at the
    // field, and a missing valid, as when there is no body, is a failure that leaves the answer
    // open to another try.
    const isRight = body?.data?.valid === true;
    new AnalyticsHelper().logCustomEvent(
      isRight ? 'vault_security_question_success' : 'vault_security_question_failure',
    );
    // Only the backend can say that the answer is wrong.
    if (body?.data?.valid === undefined) {
      showFailure(error, () => setLoading(false));
      return;
    }
    setLoading(false);
    setIsRefused(!isRight);
    // The next screen opens in a later task, after the loading state has been lifted here.
    if (isRight) setTimeout(() => openVault(body.data?.tenant_user_id));
  };

  // Submitting from the keyboard comes here too, past the disabled state of the button, so the
  // conditions are checked again. Without the loading check a second submit could send the same
  // answer twice.
  const confirm = () => {
    logClick('next');
    if (question && isReady && !loading) void checkAnswer(question.id);
  };

  // With this flag and no id, vaultCreation skips its search for an existing vault, which would
  // otherwise stop it, and stores a new vault instead of updating one.
  const createNewPin = () => {
    logClick('create_new_pin');
    pushStackScreen(componentId, Screens.Vault_Create, undefined, { fromPinReset: true });
  };

  const goBack = () => {
    Keyboard.dismiss();
    void Navigation.pop(componentId);
  };

  return (
    <RectView dynamicTheme>
      <Header onPressLeft={goBack}>
        <BrandLogo />
      </Header>
      <SectionTitle>{getAemRawHeaderLabel(aemData.VAULT_RESTORE_HEADER)}</SectionTitle>
      <KeyboardSafeView scrollViewProps={formProps}>
        <SecurityQuestionChooser
          label={getAemRawTextLabel(aemData.VAULT_RESTORE_SEC_ANSWER_LABEL)}
          data={securityQuestions(tenant, aemData)}
          highlightSelectedAnswer={false}
          answerError={isRefused}
          onChange={changeAnswer}
          onSubmitEditing={confirm}
        />
        {isRefused && (
          <InfoPrompt type={PromptTypes.Error}>
            {getAemRawTextLabel(aemData.VAULT_RESTORE_PIN_FAILURE)}
          </InfoPrompt>
        )}
      </KeyboardSafeView>
      <CtaButtonsContainer>
        <QeloButton loading={loading} disabled={!isReady} onPress={confirm}>
          {getAemRawCtaItemLabel(aemData.VAULT_BTN_CONTINUE)}
        </QeloButton>
        <NeedHelp onPress={createNewPin} disabled={loading} style={styles.newPin}>
          {getAemRawTextLabel(aemData.VAULT_RESTORE_LINK_NEW_CREATE)}
        </NeedHelp>
      </CtaButtonsContainer>
      {loading && <View style={styles.cover} />}
    </RectView>
  );
}

/**
 * The cover fills the whole screen above everything else while a check runs, so that header,
 * fields and links take no touches.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: ScaledValue(28) },
  newPin: { marginTop: ScaledValue(8) },
  cover: { ...StyleSheet.absoluteFill, zIndex: 1 },
});

/**
 * With "handled", a tap on a control works at once while the keyboard is open, instead of only
 * closing it. The object is made once, after the styles it reads, so each render passes the same
 * one.
 */
const formProps = { contentContainerStyle: styles.form, keyboardShouldPersistTaps: 'handled' } as const;
