/*
 * Shows two texts with the market's legal age filled in and offers a way back. The left side of
 * the header and the button both run goBack, which logs the click and pops this screen, so the
 * user returns to whatever lies below it on the stack. Nothing is stored on the way.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { withLegalAge } from '../legalAge';

export function Onboarding_UnderageDisclaimer({ componentId, aemData, tenant }: ScreenProps) {
  // The function is handed over bare, without its object, so splash.hide must work without this.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  // Shared by both controls, so each way back logs the same event.
  const goBack = () => {
    new AnalyticsHelper().logFirebaseEventClick('go_back');
    // Removes the screen by its own id. The result is not awaited, since nothing here depends on
    // when the pop ends.
    void Navigation.pop(componentId);
  };

  // The age goes into the raw text before HTMLParser receives it, so the parser sees the finished
  // sentence.
  return (
    <RectView dynamicTheme>
      <Header onPressLeft={goBack}>
        <BrandLogo />
      </Header>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <HTMLParser id="AVKO_DISCLAIMER" textStyle={styles.title} boldTextStyle={styles.regular}>
          {withLegalAge(getAemRawTextLabel(aemData.AVKO_DISCLAIMER), tenant)}
        </HTMLParser>
        <HTMLParser id="AVKO_DISCLAIMER_DETAIL" textStyle={styles.detail} boldTextStyle={styles.regular}>
          {withLegalAge(getAemRawTextLabel(aemData.AVKO_DISCLAIMER_DETAIL), tenant)}
        </HTMLParser>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={goBack}>{getAemRawCtaItemLabel(aemData.AVKO_BTN_BACK)}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * The bold style is set to the regular font, so marked passages look no heavier than the rest.
 * With flexGrow a short text is centred in the scroll view, while a long one grows past it and
 * scrolls.
 */
const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    rowGap: ScaledValue(20),
    paddingHorizontal: ScaledValue(28),
    paddingVertical: ScaledValue(20),
  },
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(32),
    lineHeight: ScaledLine(40),
    color: colors.white,
  },
  detail: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(24),
    color: colors.white,
  },
  regular: { fontFamily: fontFamilies.MontserratRegular },
});
