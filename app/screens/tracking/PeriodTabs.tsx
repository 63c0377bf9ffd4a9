/*
 * Draws a row of tabs, one for each title, and reports the place of the one that is pressed. It
 * holds no choice of its own: the caller passes the index and has to pass the new one after
 * onChange, or the old tab stays chosen.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { colors, ScaledValue } from '#app/design/tokens';
import { capitals } from './trackerLooks';

type PeriodTabsProps = {
  titles: readonly string[];
  /**
   * Counts from zero in titles; with three titles and index 1, the first and last tabs are dimmed
   * and can be pressed.
   */
  index: number;
  onChange: (index: number) => void;
  /** The colour of what lies below, which the chosen tab is part of. */
  ground: string;
};

/** Chooses the time that a tracker shows. */
export const PeriodTabs = ({ titles, index, onChange, ground }: PeriodTabsProps) => (
  <View role="tablist" style={styles.bar}>
    {titles.map((title, place) => {
      // Compares places, not titles, so two equal titles still make two separate tabs. The chosen
      // one is disabled, so pressing it does not report the same place again.
      const isChosen = place === index;
      return (
        <TouchableOpacityEx
          // biome-ignore lint/suspicious/noArrayIndexKey: a tab is known by its place.
          key={place}
          role="tab"
          aria-selected={isChosen}
          disabled={isChosen}
          onPress={() => requestAnimationFrame(() => onChange(place))}
          style={[styles.tab, isChosen && { backgroundColor: ground }]}
        >
          <Text numberOfLines={1} style={[styles.title, !isChosen && styles.quiet]}>
            {title}
          </Text>
        </TouchableOpacityEx>
      );
    })}
  </View>
);

/**
 * The bar and the tabs share this radius, so the outer tabs fit the bar's corners.
 */
const RADIUS = ScaledValue(7);

/**
 * Equal flex gives the tabs the same width whatever their titles, and a title that is too long is
 * cut to one line.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: 44,
    overflow: 'hidden',
    backgroundColor: colors.charcoal,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
  },
  title: capitals(12),
  quiet: { opacity: 0.6 },
});
