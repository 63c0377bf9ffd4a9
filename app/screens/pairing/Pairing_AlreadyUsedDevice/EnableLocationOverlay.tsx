/*
 * Fills a notice sheet with the location texts from the content data and offers two actions,
 * enabling location and reading more about it. It keeps no state and asks for no permission
 * itself: both presses go straight to the caller. The remaining props, such as the ref and
 * `onBackKey`, are passed on to the sheet, so the caller also decides when it shows and hides.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { NeedHelp } from '#app/design/buttons/TextLinks';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderProps } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

type EnableLocationOverlayProps = BottomSliderProps & {
  aemData: AemData;
  /**
   * The press does not lower the sheet; the caller hides it once the permission is there.
   */
  onEnableLocation: () => void;
  onLocationHelp: () => void;
};

/**
 * The caller's props are spread first, so a `title` or `buttons` among them would lose to those
 * set here.
 */
export const EnableLocationOverlay = ({
  aemData,
  onEnableLocation,
  onLocationHelp,
  ...sheet
}: EnableLocationOverlayProps) => (
  <NoticeSheet
    {...sheet}
    title={getAemRawHeaderLabel(aemData.LOCATION_EN_HEADER)}
    buttons={
      <>
        <QeloButton onPress={onEnableLocation}>
          {getAemRawCtaItemLabel(aemData.LOCATION_EN_BTN_ENABLE)}
        </QeloButton>
        <NeedHelp onPress={onLocationHelp}>{getAemRawTextLabel(aemData.LOCATION_EN_LINK)}</NeedHelp>
      </>
    }
  >
    <QORIcon name="location-mark" size={ScaledValue(59.2)} color={colors.white} />
    <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.LOCATION_EN_BODY)}</Text>
    <View style={styles.box}>
      <HTMLParser
        id="LOCATION_POPUP_CONTENT"
        textAlign="center"
        textStyle={noticeTexts.text}
        boldTextStyle={styles.bold}
      >
        {getAemRawTextLabel(aemData.LOCATION_EN_CONTENT)}
      </HTMLParser>
    </View>
  </NoticeSheet>
);

/**
 * `alignSelf: 'stretch'` gives the box the full width, however the sheet aligns its other content.
 */
const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    padding: ScaledValue(18),
    borderRadius: ScaledValue(12),
    backgroundColor: colors.xoltBlack,
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
});
