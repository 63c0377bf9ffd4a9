/*
 * Shows a date range as a line of text under a title, and reports a press anywhere on the row. It
 * keeps no range of its own: the parent passes the dates in and decides what a press leads to, so
 * the text changes when the parent's range does.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { dateText } from '#app/design/texts/localTime';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useDateLocale } from '#app/screens/tracking/useDateLocale';
import type { ExportDateRange } from '../dataExport/exportDateRange';

type DateRangeButtonProps = { aemData: AemData; dateRange: ExportDateRange; onDateRangeClick: () => void };

/** The chosen days, and the way to choose others. */
export function DateRangeButton({ aemData, dateRange, onDateRangeClick }: DateRangeButtonProps) {
  const locale = useDateLocale();
  // The start comes first and both dates use the same locale. Their order is not checked here, and
  // a range of a single day still gives two dates around the dash.
  const days = [dateRange.startDate, dateRange.endDate].map((date) => dateText(date, locale)).join(' - ');
  return (
    <TouchableOnce onPress={onDateRangeClick} style={styles.row}>
      <View style={styles.words}>
        <Text style={styles.title}>
          {getAemRawTextLabel(aemData.DOWNLOAD_DATA_DATA_RANGE, 'DOWNLOAD_DATA_DATA_RANGE')}
        </Text>
        <Text style={styles.days}>{days}</Text>
      </View>
      <QORIcon name="chevron-right" size={ScaledValue(20)} color={colors.white} />
    </TouchableOnce>
  );
}

/**
 * The words take the free width, which keeps the chevron at the right edge; a minimum height, not
 * a fixed one, lets the row grow with larger text.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    marginVertical: ScaledValue(16),
    paddingHorizontal: ScaledValue(16),
    borderWidth: 2,
    borderColor: colors.darkGrey,
    borderRadius: 8,
  },
  words: { flex: 1, rowGap: 4 },
  title: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  days: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.grey,
  },
});
