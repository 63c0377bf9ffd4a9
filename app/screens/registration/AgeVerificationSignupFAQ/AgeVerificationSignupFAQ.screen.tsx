/*
 * Lists questions and answers from the raw content as accordions, followed by a link to an outside
 * site and a button that starts the verification. The questions are read afresh on each render and
 * need no state here, since each Accordion tracks whether it is open. Moves to the next screen go
 * through useMoves, while the link leaves the app through openOutside.
 */
import { ScrollView } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { openOutside } from '#app/foundation/openOutside';
import type { ScreenProps } from '#app/navigation/screenProps';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { buildSettings } from '#platform/settings';
import { looks } from '../verification/looks';
import { MarkupLink } from '../verification/MarkupLink';
import { useMoves } from '../verification/useMoves';
import { Accordion } from './Accordion';

/**
 * Raw content may lack a headline or text at either level, or hold null there; the render then
 * falls back to an empty string.
 */
type Question = { headline?: { heading?: string } | null; text?: { text?: string } | null };

function openServiceSite() {
  logClick('yoti_link');
  openOutside(buildSettings.VERIFICATION_SITE_URL);
}

/**
 * Sections are numbered from one in analytics: the question at index 0 logs faq_section_1.
 * Reordering the content therefore changes which question a name stands for.
 */
export function AgeVerificationSignupFAQ({ componentId, aemData }: ScreenProps) {
  const { move, push } = useMoves(componentId);
  const items = aemData.YOTI_FAQ_CAROUSEL?.getRaw('items');
  // Whatever is not an array, including undefined from an absent carousel, becomes an empty list,
  // so the link and the button still show.
  const questions: readonly Question[] = Array.isArray(items) ? items : [];

  const begin = () =>
    move(() => {
      logClick('next');
      // The target is read from the holder at the press, not at render.
      push(AgeVerificationHolder.get().verificationIntroScreen);
    });

  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle>{getAemRawHeaderLabel(aemData.YOTI_FAQ_TITLE)}</SectionTitle>
      <ScrollView style={looks.screen} contentContainerStyle={looks.content}>
        {questions.map(({ headline, text }, index) => (
          <Accordion
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes while it is shown.
            key={index}
            title={headline?.heading ?? ''}
            data={[text?.text ?? '']}
            onExpandSection={() => logClick(`faq_section_${index + 1}`)}
          />
        ))}
        <MarkupLink id="AGE_VER_faq_CA_site" onPress={openServiceSite}>
          {getAemRawTextLabel(aemData.YOTI_FAQ_LINK)}
        </MarkupLink>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={begin}>{getAemRawCtaItemLabel(aemData.YOTI_FAQ_BTN_FACE_SCAN)}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}
