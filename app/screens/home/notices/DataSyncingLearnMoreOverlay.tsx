/*
 * Shows a sheet of explanations about background sync, built from a fixed table of content keys
 * whose texts are looked up in aemData. The parent steers it through a ref, and both calls can
 * take a follow-up step that runs once the sheet has had time to move. Closing is only reported
 * through onCancel, so the parent has to call hide.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet } from '#app/design/sheets/NoticeSheet';
import { quietText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

/**
 * The callback is optional and runs 500 ms after the call, by the clock and not by a signal from
 * the sheet.
 */
export type DataSyncingLearnMoreHandle = {
  show: (then?: () => void) => void;
  hide: (then?: () => void) => void;
};

type DataSyncingLearnMoreOverlayProps = {
  aemData: AemData;
  /**
   * Has to end in a call to hide: the close button does nothing else here.
   */
  onCancel: () => void;
  ref?: Ref<DataSyncingLearnMoreHandle>;
};

const MOVED_AFTER_MS = 500;

/**
 * Each part is optional and they appear in the order title, text, items. The marks matter only
 * where there are items; anything but numbers gives bullets.
 */
type Section = {
  title?: ContentKey;
  text?: ContentKey;
  marks?: 'bullets' | 'numbers';
  items?: readonly ContentKey[];
};

/**
 * The order here is the order on screen. Titles serve as React keys, so they must differ from each
 * other, and so must the items within a section; the first section has no title and takes its
 * place, 0, as key.
 */
const sections: readonly Section[] = [
  { text: 'COMPANION_SYNC_FIRST_CONTENT' },
  {
    title: 'COMPANION_WHAT_DATA_SYNC',
    marks: 'bullets',
    items: ['COMPANION_ENABLED_TRACKER', 'COMPANION_FIRMWARE_BACKGROUND'],
  },
  {
    title: 'COMPANION_WHAT_HAPPENS_SYNC_NOT_ENABLED',
    marks: 'bullets',
    items: ['COMPANION_PUFF_DATA_SYNC_APP_OPEN', 'COMPANION_FIRMWARE_REQUIRE_APP'],
  },
  {
    title: 'COMPANION_HOW_DISABLE_BACKGROUND',
    text: 'COMPANION_DISABLE_BACKGROUND_DEVICE',
    marks: 'numbers',
    items: ['COMPANION_ACCESS_DEVICE_SCREEN', 'COMPANION_DEVISE_SETTINGS_TOOGLE'],
  },
];

export function DataSyncingLearnMoreOverlay({ aemData, onCancel, ref }: DataSyncingLearnMoreOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);

  useImperativeHandle(
    ref,
    () => ({
      // Logs before opening, so each call counts as a click, even when the sheet is already up.
      show: (then) => {
        new AnalyticsHelper().logFirebaseEventClick(Events.LEARN_HOW);
        slider.current?.show();
        if (then) setTimeout(then, MOVED_AFTER_MS);
      },
      hide: (then) => {
        slider.current?.hide();
        if (then) setTimeout(then, MOVED_AFTER_MS);
      },
    }),
    [],
  );

  return (
    <NoticeSheet
      ref={slider}
      title={getAemRawHeaderLabel(aemData.COMPANION_LEARN_MORE_SYNC_HEADER)}
      onClose={onCancel}
    >
      <View style={styles.content}>
        {sections.map(({ title, text, marks, items = [] }, place) => (
          <View key={title ?? place} style={styles.section}>
            {title && <Text style={styles.title}>{getAemRawTextLabel(aemData[title])}</Text>}
            {text && <Text style={styles.text}>{getAemRawTextLabel(aemData[text])}</Text>}
            {items.map((item, index) => (
              <View key={item} style={styles.item}>
                <Text style={[styles.text, styles.mark]}>{marks === 'numbers' ? `${index + 1}.` : '•'}</Text>
                <Text style={[styles.text, styles.itemText]}>{getAemRawTextLabel(aemData[item])}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </NoticeSheet>
  );
}

/**
 * The mark has a fixed width and the text takes the rest, so wrapped lines stay clear of the mark
 * and all items start at the same edge.
 */
const styles = StyleSheet.create({
  content: { width: '100%', rowGap: ScaledValue(24) },
  section: { rowGap: ScaledValue(8) },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  text: quietText,
  item: { flexDirection: 'row' },
  mark: { width: ScaledValue(20) },
  itemText: { flex: 1 },
});
