/*
 * Draws one row with two lines of text in the middle and room for a round arrow button at either
 * end. It holds no state: the parent hands in both labels, and a press only calls onPrev or
 * onNext, so the text changes once the parent passes new labels. Two flags decide whether each
 * arrow is there at all, and an arrow that isn't drawn can't be pressed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, touchSlop } from '#app/design/tokens';

type DateSelectorProps = {
  isEnabledPrevButton: boolean;
  isEnabledNextButton: boolean;
  firstLineLabel: string;
  secondLineLabel: string;
  onPrev: () => void;
  onNext: () => void;
};

/** Names the time that is shown and leads to the one before and after. */
export function UsageTracker_DateSelector({
  isEnabledPrevButton,
  isEnabledNextButton,
  firstLineLabel,
  secondLineLabel,
  onPrev,
  onNext,
}: DateSelectorProps) {
  const words = useSpokenWords();
  return (
    <View style={styles.row}>
      <View style={styles.slot}>
        {isEnabledPrevButton && <Arrow icon="chevron-left" name={words.previous} onPress={onPrev} />}
      </View>
      <View aria-live="polite" style={styles.labels}>
        <Text style={styles.label}>{firstLineLabel}</Text>
        <Text style={[styles.label, styles.second]}>{secondLineLabel}</Text>
      </View>
      <View style={[styles.slot, styles.atEnd]}>
        {isEnabledNextButton && <Arrow icon="chevron-right" name={words.next} onPress={onNext} />}
      </View>
    </View>
  );
}

/**
 * The width, height, radius and touch slop of an arrow all follow from this one value, so the
 * button stays a circle when it is changed. It has to stand above the styles, which read it as
 * soon as the module loads.
 */
const SIZE = ScaledValue(30);

/** Whoever goes back a month presses quickly, and every press counts. */
const Arrow = ({ icon, name, onPress }: { icon: QORIconName; name: string; onPress: () => void }) => (
  <TouchableOpacityEx onPress={onPress} aria-label={name} hitSlop={touchSlop(SIZE)} style={styles.arrow}>
    <QORIcon name={icon} size={ScaledValue(16)} />
  </TouchableOpacityEx>
);

/**
 * Both slots have flex 1 and share equally what the labels leave over. The slot stays when its
 * arrow is gone, which keeps the labels in the middle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 22, marginHorizontal: ScaledValue(10) },
  slot: { flex: 1, alignItems: 'flex-start' },
  atEnd: { alignItems: 'flex-end' },
  arrow: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  labels: { alignItems: 'center', rowGap: ScaledValue(4) },
  label: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  second: { fontSize: ScaledFont(15), opacity: 0.6 },
});
