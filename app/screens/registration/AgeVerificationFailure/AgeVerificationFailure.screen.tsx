/*
 * Explains one of three outcomes of the age check, with action choosing the title, the details,
 * the layout and the ways out. A FAILURE is split further by whether the attempts are used up,
 * which changes its text, its button and where that button leads. The header arrow and the back
 * key share one way back, the bottom button has its own, and all of them navigate inside move.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { type ScreenId, Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { looks } from '../verification/looks';
import { SupportContacts } from '../verification/SupportContacts';
import { useMoves } from '../verification/useMoves';

type FailureAction = 'CONSENT' | 'FAILURE' | 'UNDERAGE';

type AgeVerificationFailureProps = ScreenProps & { action: FailureAction; previousScreen?: ScreenId };

/**
 * As a Record over FailureAction this doesn't compile until a newly added action has its title.
 */
const titles: Record<FailureAction, ContentKey> = {
  CONSENT: 'YOTI_AV_SECOND_ERROR_TITLE',
  FAILURE: 'YOTI_AV_THIRD_ERROR_TITLE',
  UNDERAGE: 'YOTI_AV_FIRST_ERROR_TITLE',
};

/**
 * A missing count is taken as 0. With 3 accepted retries, counts of 0 to 2 leave another try, and
 * 3 ends it.
 */
function areAttemptsUsedUp() {
  const { numberOfAttemptsForIDVerification = 0 } = AgeVerificationHolder.getRegistrationData();
  return (
    numberOfAttemptsForIDVerification >= AgeVerificationHolder.get().numberOfAcceptedRetriesForIDVerification
  );
}

/** Says why the age is still not proved, and what can be done about it. */
export function AgeVerificationFailure(props: AgeVerificationFailureProps) {
  const { componentId, aemData, tenant, action, previousScreen } = props;
  const { leaveFor, move, push } = useMoves(componentId);
  const isFailure = action === 'FAILURE';
  const isOver = isFailure && areAttemptsUsedUp();
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // Pushes the earlier screen anew instead of popping to it; a caller that passes no
  // previousScreen gets the intro screen set in the holder.
  const goBack = () => push(previousScreen ?? AgeVerificationHolder.get().verificationIntroScreen);

  // Returns the step to run, not its result, and null where there is no way back: for UNDERAGE,
  // and for a FAILURE outside sign-up.
  const findWayBack = () => {
    if (action === 'CONSENT') return goBack;
    // The document must match name and birth date, and from Landing these can be corrected.
    const isSigningUp = AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp;
    return isFailure && isSigningUp ? () => leaveFor(Screens.Landing) : null;
  };
  const wayBack = findWayBack();
  // Stays undefined without a way back, so the header gets no handler at all instead of one that
  // does nothing.
  const leave = wayBack ? () => move(wayBack) : undefined;
  // Returns true even when leave is undefined, so the press still counts as handled and doesn't
  // fall through to the default back action.
  useBackKey(componentId, () => {
    void leave?.();
    return true;
  });

  // UNDERAGE and a FAILURE with attempts left both go back to the earlier screen, but the first is
  // logged as 'go_back' and the second as 'retry'. Once the attempts are used up the way leads to
  // Landing, also logged as 'go_back'.
  const goOn = () =>
    move(() => {
      if (isOver) leaveFor(Screens.Landing);
      else goBack();
      logClick(isFailure && !isOver ? 'retry' : 'go_back');
    });

  // All three lists are built on each render before action picks one, so every entry must cope
  // with the other actions too. The support contact steps in when the support content is empty.
  // The texts also serve as React keys below, so those within one list have to differ.
  const details = {
    CONSENT: [],
    FAILURE: [
      textOf(isOver ? 'YOTI_AV_THIRD_ERROR_RUN_OUT_ATTEMPTS' : 'YOTI_AV_THIRD_ERROR_DETAILS_CONTENT'),
      textOf('YOTI_AV_THIRD_ERROR_SUPPORT_CONTENT') || textOf('YOTI_AV_THIRD_ERROR_SUPPORT_CONTACT'),
    ],
    UNDERAGE: [
      textOf('YOTI_AV_FIRST_ERROR_COUNTRY_CONTENT').replace('$1', () => String(tenant.legal_age)),
      textOf('YOTI_AV_FIRST_ERROR_PRODUCT_CONTENT'),
    ],
  }[action];

  // CONSENT has no bottom button: the header arrow and the back key are its ways back.
  return (
    <RectView dynamicTheme>
      <Header onPressLeft={leave}>
        <BrandLogo />
      </Header>
      <ScrollView style={looks.screen} contentContainerStyle={[looks.content, !isFailure && styles.middle]}>
        <Text role="heading" aria-level={1} style={[looks.title, isFailure && styles.atStart]}>
          {textOf(titles[action])}
        </Text>
        {!isFailure && (
          <View style={styles.sign}>
            <QORIcon name="alert-triangle-outline" size={ScaledValue(55)} color={colors.warmYellow} />
          </View>
        )}
        {details.map((text) => (
          <Text key={text} style={[looks.body, !isFailure && looks.centred]}>
            {text}
          </Text>
        ))}
        {isFailure ? (
          <SupportContacts aemData={aemData} />
        ) : (
          <View style={styles.box}>
            <Text style={looks.body}>
              {textOf(
                action === 'CONSENT'
                  ? 'YOTI_AV_SECOND_ERROR_SUPPORT_CONTENT'
                  : 'YOTI_AV_FIRST_ERROR_SUPPORT_CONTENT',
              )}
            </Text>
            <SupportContacts aemData={aemData} icons={['phone_alt', 'mail']} />
          </View>
        )}
      </ScrollView>
      {action !== 'CONSENT' && (
        <CtaButtonsContainer>
          <QeloButton onPress={goOn}>
            {getAemRawCtaItemLabel(
              isFailure && !isOver ? aemData.YOTI_BTN_TRY_AGAIN : aemData.YOTI_BTN_GO_BACK,
            )}
          </QeloButton>
        </CtaButtonsContainer>
      )}
    </RectView>
  );
}

const styles = StyleSheet.create({
  middle: { justifyContent: 'center' },
  atStart: { textAlign: 'left' },
  sign: { alignItems: 'center' },
  box: {
    rowGap: ScaledValue(16),
    padding: ScaledValue(20),
    borderRadius: ScaledValue(12),
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
});
