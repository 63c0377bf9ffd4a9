/*
 * Draws a row with a checkbox, a label and an info button that shows or folds a description. The
 * parent owns the tick and hears of presses through a callback, while the open state lives here.
 * On mount the row looks in the phone's store for its label, and opens by itself if the label has
 * no mark there yet.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { Checkbox } from '#app/design/pickers/Checkbox';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { plainStore } from '#platform/plainStore';

type DataCheckBoxProps = {
  label: string;
  descriptionLabel: string;
  checked: boolean;
  onCheckBoxClick: () => void;
  accordionOpenAnalytics: string;
  accordionCloseAnalytics: string;
};

/** True the first time that something under this label is shown on this phone. */
async function isFirstVisit(label: string): Promise<boolean> {
  // The label text itself is the key, so a reworded or translated label counts as new and opens
  // once more.
  if (await plainStore.getItem(label)) return false;
  // Marked before true is returned: if the write fails, the description stays folded.
  await plainStore.setItem(label, 'true');
  return true;
}

/** One kind of data; its description opens by itself the first time, then folds. */
export function DataCheckBox({
  label,
  descriptionLabel,
  checked,
  onCheckBoxClick,
  accordionOpenAnalytics,
  accordionCloseAnalytics,
}: DataCheckBoxProps) {
  const [isOpen, setIsOpen] = useState(false);

  useEffect(() => {
    // The store answers later, perhaps after the row has gone or its label has changed; the
    // cleanup clears this flag so that a late answer opens nothing.
    let isShown = true;
    isFirstVisit(label)
      .then((isFirst) => isFirst && isShown && setIsOpen(true))
      .catch(() => undefined);
    return () => {
      isShown = false;
    };
  }, [label]);

  const fold = () => {
    // isOpen still holds the state before the press, so an open row logs the close name.
    new AnalyticsHelper().logFirebaseEventClick(isOpen ? accordionCloseAnalytics : accordionOpenAnalytics);
    setIsOpen(!isOpen);
  };

  return (
    <View style={styles.row}>
      <Checkbox checked={checked} onChange={onCheckBoxClick} accessibilityLabel={label} />
      <View style={styles.words}>
        <Text style={styles.label}>{label}</Text>
        {isOpen && <Text style={styles.description}>{descriptionLabel}</Text>}
      </View>
      <TouchableOnce onPress={fold} hitSlop={12} aria-expanded={isOpen} aria-label={`${label}: info`}>
        <QORIcon name="info" size={20} color={colors.white} />
      </TouchableOnce>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    paddingVertical: ScaledValue(18),
    borderBottomWidth: 1,
    borderBottomColor: colors.darkGrey,
  },
  words: { flex: 1, rowGap: ScaledValue(6) },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  description: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.lightGrey,
  },
});
