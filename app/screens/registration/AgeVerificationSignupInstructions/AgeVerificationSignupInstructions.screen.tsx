/*
 * Shows an introduction, three bullet points and two links, with a button that leads on to the
 * verification. The date-of-birth step opens this screen with accountData while the age is still
 * unproven, and the presence of accountData decides where going back leads. The header arrow and
 * the back key share goBack, and the questions link and the button share go, so navigation within
 * the app runs inside move.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { ScaledValue } from '#app/design/tokens';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { Screens } from '#app/foundation/screens';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';
import type { SignUpProps } from '../signup/signUpData';
import { looks } from '../verification/looks';
import { MarkupLink } from '../verification/MarkupLink';
import { openPrivacyPolicy } from '../verification/openPrivacyPolicy';
import { useMoves } from '../verification/useMoves';

/**
 * Content keys, drawn as bullets in this order. The const assertion keeps them as literal types,
 * so each can index aemData and serve as a React key.
 */
const points = ['YOTI_AV_SUBCONTENT', 'YOTI_AV_SUBCONTENT_ONE', 'YOTI_AV_SUBCONTENT_TWO'] as const;

/** Tells somebody who is signing up what the verification of the age asks for. */
export function AgeVerificationSignupInstructions({
  componentId,
  aemData,
  tenant,
  accountData,
}: SignUpProps) {
  const { leaveFor, move, push } = useMoves(componentId);

  // A sign-up that was resumed here has no step below; from Landing it can be corrected, or left for a login.
  const goBack = () =>
    move(() => (accountData ? void Navigation.pop(componentId) : leaveFor(Screens.Landing)));
  // The back key takes the same path as the header arrow, so both treat a resumed sign-up alike.
  useBackKey(componentId, () => {
    void goBack();
    // Returned at once, without waiting for the move that goBack started.
    return true;
  });

  // Shared by both ways forward: the click is logged first and the screen opened after it, inside
  // one move, so a move that doesn't run its callback logs nothing either.
  const go = (click: string, open: () => void) =>
    move(() => {
      new AnalyticsHelper().logFirebaseEventClick(click);
      open();
    });
  const showQuestions = () => go('faq', () => push(Screens.AgeVerificationSignupFAQ));
  // The holder is asked at the press for the screen to open. Like showQuestions, this passes only
  // the screen and hands no accountData on.
  const begin = () => go('next', () => push(AgeVerificationHolder.get().verificationIntroScreen));

  return (
    <RectView dynamicTheme>
      <Header onPressLeft={goBack} />
      <SectionTitle>{getAemRawHeaderLabel(aemData.YOTI_AV_TITLE)}</SectionTitle>
      <ScrollView style={looks.screen} contentContainerStyle={looks.content}>
        <Text style={looks.body}>{getAemRawTextLabel(aemData.YOTI_AV_CONTENT)}</Text>
        <View style={styles.points}>
          {points.map((key) => (
            <View key={key} style={styles.point}>
              <Text style={looks.body}>•</Text>
              <Text style={[looks.body, styles.text]}>{getAemRawTextLabel(aemData[key])}</Text>
            </View>
          ))}
        </View>
        <View>
          <MarkupLink id="AGE_VER_INSTR_CA_PP" onPress={() => openPrivacyPolicy(tenant)}>
            {getAemRawTextLabel(aemData.YOTI_AV_LINK_PP)}
          </MarkupLink>
          <MarkupLink id="AGE_VER_INSTR_CA_faq" onPress={showQuestions}>
            {getAemRawTextLabel(aemData.YOTI_AV_LINK_FAQ)}
          </MarkupLink>
        </View>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={begin}>{getAemRawCtaItemLabel(aemData.YOTI_AV_BTN_NEXT)}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * The flex on text gives a point the width left over by its bullet, so long texts wrap beside the
 * bullet and not beneath it.
 */
const styles = StyleSheet.create({
  points: { rowGap: ScaledValue(12) },
  point: { flexDirection: 'row', columnGap: ScaledValue(12) },
  text: { flex: 1 },
});
