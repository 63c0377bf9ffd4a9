/*
 * Draws the tabs in a row, the device tab with a fixed width and the others sharing the rest, and
 * a line above the active one. It keeps no state: a press hands the key to the parent, and the
 * index that comes back moves the line. The tabs' widths and the line's offset rest on the same
 * two widths, so they must change together.
 */
import { I18nManager, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Defs, LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { ThemedGradient } from '#app/design/gradients/ThemedGradient';
import { QORIconNew } from '#app/design/icons/QORIconNew';
import { glide, QUADRATIC_IN_OUT } from '#app/design/motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { DEFAULT_THEME } from '#app/foundation/theme';
import { TABS_HEIGHT, type TabId, tabIds } from '../tabIds';
import type { TabRoute } from './tabRoutes';

const DEVICE_WIDTH = 60;
const INDICATOR_WIDTH = 52;
const BAR_MARGIN = 2;

const BRAND_COLORS = ['#FF7043', '#F9A825', '#81C784', '#81D4FA'];
/**
 * Paired by position with BRAND_COLORS, so both lists need the same length.
 */
const STOPS = [0, 0.3, 0.7, 1];

/** Where the line above the active tab begins. */
export function indicatorOffset(index: number, devicePosition: number, tabWidth: number) {
  // With tabs of 100 and the device at 1, the gap is 24 and the line begins at 24, 104, 184 and
  // 284. Past the device one full tab width is replaced by the device's 60: for index 2 that is
  // 100 + 60 + 24.
  const gap = (tabWidth - INDICATOR_WIDTH) / 2;
  if (index < devicePosition) return tabWidth * index + gap;
  if (index === devicePosition) return tabWidth * index + (DEVICE_WIDTH - INDICATOR_WIDTH) / 2;
  return tabWidth * (index - 1) + DEVICE_WIDTH + gap;
}

type TabBarProps = { routes: readonly TabRoute[]; index: number; onPress: (key: TabId) => void };

export function TabBar({ routes, index, onPress }: TabBarProps) {
  const { width } = useWindowDimensions();
  const { navbarBackground } = useCurrentTheme();
  // A window of 360 with five tabs gives (360 - 8 - 60) / 4 = 73 for each tab but the device.
  // Needs more than one route.
  const tabWidth = (width - 4 * BAR_MARGIN - DEVICE_WIDTH) / (routes.length - 1);
  const devicePosition = routes.findIndex(({ key }) => key === tabIds.TAB_DEVICE);
  // In a right-to-left layout the tabs run the other way, so the shift is negated; this relies on
  // the line starting from the right edge there.
  const offset = indicatorOffset(index, devicePosition, tabWidth) * (I18nManager.isRTL ? -1 : 1);

  return (
    <ThemedGradient gradient={navbarBackground} role="tablist" style={styles.bar}>
      {routes.map(({ key, title, icon }, position) => {
        const isActive = position === index;
        const isDevice = key === tabIds.TAB_DEVICE;
        // Titles can carry a line break written as a backslash and an n; here it becomes a real
        // one.
        const label = title.replaceAll('\\n', '\n');
        // A tab without a title, as the device is, still needs a name for screen readers. The
        // press is passed on in the next animation frame, and the active tab does not dim when
        // touched.
        return (
          <TouchableOpacityEx
            key={key}
            role="tab"
            aria-selected={isActive}
            aria-label={label || 'DOZIZU'}
            activeOpacity={isActive ? 1 : undefined}
            onPress={() => requestAnimationFrame(() => onPress(key))}
            style={[styles.tab, { width: isDevice ? DEVICE_WIDTH : tabWidth }]}
          >
            <QORIconNew icon={icon.name} size={icon.size} active={isActive || isDevice} />
            {label ? <Text style={[styles.title, isActive && styles.activeTitle]}>{label}</Text> : null}
          </TouchableOpacityEx>
        );
      })}
      <View style={[styles.indicator, { transform: [{ translateX: offset }] }]}>
        <Indicator />
      </View>
    </ThemedGradient>
  );
}

function Indicator() {
  const { id, primary } = useCurrentTheme();
  // Other themes get their primary colour at each stop, which makes the line plain.
  const isDefault = id === DEFAULT_THEME.id;
  // The round caps add 2 at both ends, so the stroke reaches from 0.5 to 56.5 and fits the 57
  // units. The gradient is set in user space because a level line has a bounding box without
  // height, on which box units would draw nothing.
  return (
    <Svg width={INDICATOR_WIDTH} height={4} viewBox="0 0 57 4" aria-hidden>
      <Defs>
        <LinearGradient id="tab-indicator" gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={57} y2={0}>
          {STOPS.map((stop, position) => (
            <Stop key={stop} offset={stop} stopColor={isDefault ? BRAND_COLORS[position] : primary} />
          ))}
        </LinearGradient>
      </Defs>
      <Path d="M2.5 2H54.5" stroke="url(#tab-indicator)" strokeWidth={4} strokeLinecap="round" />
    </Svg>
  );
}

/**
 * The line lies over the tabs and therefore lets touches through. Its glide follows the transform,
 * so it has to be moved by translateX and not by left.
 */
const styles = StyleSheet.create({
  bar: { height: TABS_HEIGHT, flexDirection: 'row', marginHorizontal: BAR_MARGIN },
  tab: { height: TABS_HEIGHT, alignItems: 'center', justifyContent: 'center', rowGap: ScaledValue(6) },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(9),
    lineHeight: ScaledLine(12),
    color: colors.grey,
    textAlign: 'center',
  },
  activeTitle: { color: colors.white },
  indicator: {
    position: 'absolute',
    top: 0,
    left: 0,
    pointerEvents: 'none',
    ...glide('transform', 200, QUADRATIC_IN_OUT),
  },
});
