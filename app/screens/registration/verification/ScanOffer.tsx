/*
 * Lays out a screen that leads from an unsettled face scan to the scan of a document. The caller
 * supplies title, icon and body, while the button label and the default help come from aemData.
 * The button goes through useMoves to the ScanDocument screen. The link in the default help opens
 * the contact drawer through its ref.
 */
import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { colors, ScaledValue } from '#app/design/tokens';
import { Screens } from '#app/foundation/screens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { looks } from './looks';
import { MarkupLink } from './MarkupLink';
import { useMoves } from './useMoves';

/**
 * A string, because it is put into the text as it stands.
 */
const THRESHOLD_IN_TEXTS = '25';

/**
 * The search term is a plain string, so $1 is taken literally and just its first occurrence is
 * replaced: "under $1" becomes "under 25". The line break puts the second sentence on a line of
 * its own.
 */
export const tooCloseTitle = (aemData: AemData) =>
  `${getAemRawTextLabel(aemData.YOTI_ALMOST_THERE)}.\n ${getAemRawTextLabel(
    aemData.YOTI_AGE_TOO_CLOSE,
  ).replace('$1', THRESHOLD_IN_TEXTS)}`;

type ScanOfferProps = {
  componentId: string;
  aemData: AemData;
  /**
   * Finished text rather than a content key; tooCloseTitle builds one such title.
   */
  title: string;
  icon: QORIconName;
  body: string;
  /** What analytics calls the button. */
  click?: string;
  /**
   * Handed to the header unchanged; left out, the header's own default applies.
   */
  transparentHeader?: boolean;
  /** In place of what becomes of the document and whom to ask. */
  children?: ReactNode;
};

/** A face scan has settled nothing; an identity document will. */
export function ScanOffer(props: ScanOfferProps) {
  const { componentId, aemData, title, icon, body, click, transparentHeader, children } = props;
  const contacts = useRef<ContactDrawerHandle>(null);
  const { move, push } = useMoves(componentId);

  // Answering true marks the back key as handled, by React Native's convention, so that it does
  // not lead back to the step before.
  useBackKey(componentId, () => true);

  // The click is logged inside the callback, so it counts only when move really runs it. Without a
  // click name nothing is logged, but the screen is still pushed.
  const scan = () =>
    move(() => {
      if (click) new AnalyticsHelper().logFirebaseEventClick(click);
      push(Screens.ScanDocument);
    });

  // Only null or undefined children bring up the default help; even false replaces it with
  // nothing. The drawer is mounted in either case, though only the default link opens it.
  return (
    <View style={[looks.screen, { backgroundColor: colors.xoltBlack }]}>
      <Header transparentBackground={transparentHeader} />
      <ScrollView style={looks.screen} contentContainerStyle={[looks.content, styles.content]}>
        <Text role="heading" aria-level={1} style={looks.title}>
          {title}
        </Text>
        <View style={styles.drawing}>
          <QORIcon name={icon} size={ScaledValue(40)} color={colors.white} />
        </View>
        <Text style={[looks.body, looks.centred]}>{body}</Text>
        {children ?? (
          <View>
            <Text style={[looks.muted, looks.centred]}>
              {getAemRawTextLabel(aemData.YOTI_AV_FIRST_ERROR_STORED_ID_INFO)}
            </Text>
            <MarkupLink id="AGE_VER_too_close__CA_CC" onPress={() => contacts.current?.show()}>
              {getAemRawTextLabel(aemData.YOTI_CONSUMER_CARE_TEAM)}
            </MarkupLink>
          </View>
        )}
      </ScrollView>
      <CtaButtonsContainer customContainerStyle={{ backgroundColor: colors.charcoal }}>
        <QeloButton onPress={scan}>{getAemRawCtaItemLabel(aemData.YOTI_BTN_GET_STARTED)}</QeloButton>
      </CtaButtonsContainer>
      <ContactDrawer ref={contacts} aemData={aemData} />
      <BannerNetworkOffline />
    </View>
  );
}

/**
 * The radius of 38 is just over half of the 75 wide box, which makes the border a full circle.
 */
const styles = StyleSheet.create({
  content: { justifyContent: 'center' },
  drawing: {
    width: ScaledValue(75),
    height: ScaledValue(75),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.warmYellow,
    borderRadius: ScaledValue(38),
  },
});
