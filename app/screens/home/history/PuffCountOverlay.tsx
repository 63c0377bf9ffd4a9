/*
 * Presents a sheet about puff counting that the host opens and closes through a ref. The continue
 * button and the back key only report to the host through onContinue; the sheet stays until the
 * host calls hide, which also logs the step and restores the previous screen in LastScreenHolder.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';

export type PuffCountOverlayHandle = BottomSliderHandle;

type PuffCountOverlayProps = {
  aemData: AemData;
  /**
   * Called by the button and by the back key alike. It has to lead to hide, as neither of them
   * closes the sheet here.
   */
  onContinue?: () => void;
  onShown?: () => void;
  onDismissed?: () => void;
  ref?: Ref<PuffCountOverlayHandle>;
};

/** Explains how puffs are counted, to people who have just opted in. */
export function PuffCountOverlay({ aemData, onContinue, onShown, onDismissed, ref }: PuffCountOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);

  // The handle uses nothing but the slider ref, which is read at call time, so the empty
  // dependency list never leaves it with old values.
  useImperativeHandle(
    ref,
    () => ({
      show: () => {
        slider.current?.show();
        new AnalyticsHelper().logFirebaseEventScreenView('usage_tracker_puff_collecting_info');
      },
      // Each call logs a click on next, whoever makes it, so hide stands for going on and not for
      // a silent close.
      hide: () => {
        slider.current?.hide();
        new AnalyticsHelper().logFirebaseEventClick('next');
        LastScreenHolder.resetToPrevious();
      },
    }),
    [],
  );

  return (
    <NoticeSheet
      ref={slider}
      onBackKey={onContinue}
      onShown={onShown}
      onDismissed={onDismissed}
      title={getAemRawHeaderLabel(aemData.UT_PUFF_COUNTS_TITLE)}
      buttons={<QeloButton onPress={onContinue}>{getAemRawCtaItemLabel(aemData.UT_BTN_CONTINUE)}</QeloButton>}
    >
      <View style={styles.ring}>
        <QORIcon name="usage" size={28} color={colors.white} />
      </View>
      <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.UT_PUFF_COUNTS_CONTENT)}</Text>
      <HTMLParser textAlign="center" textStyle={noticeTexts.text} boldTextStyle={styles.strong}>
        {getAemRawTextLabel(aemData.UT_PUFF_COUNTS_LINK)}
      </HTMLParser>
    </NoticeSheet>
  );
}

/**
 * Width, height and radius share this value, already scaled: half of it as radius makes the square
 * a circle, 33.5 for an unscaled 67.
 */
const SIZE = ScaledValue(67);

const styles = StyleSheet.create({
  ring: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 3,
    borderColor: colors.mint,
    alignItems: 'center',
    justifyContent: 'center',
  },
  strong: { fontFamily: fontFamilies.MontserratSemiBold },
});
