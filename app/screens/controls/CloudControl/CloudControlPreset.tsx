/*
 * Draws one choice of cloud size as a radio button with a cloud badge and a label. The parent owns
 * the choice and says through isActive which one is lit. An active chip passes its colour to the
 * drawing, while an inactive one passes undefined, and that absence is what makes the drawing
 * pale.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Defs, LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { colors, fontFamilies } from '#app/design/tokens';

type CloudControlPresetProps = {
  isActive: boolean;
  presetLabel: string;
  /** From the smallest to the largest. */
  cloud: 1 | 2 | 3;
  /** Of the chosen one. */
  color: string;
  /**
   * Called on every press, also when the chip is already active; the parent has to deal with the
   * repeat.
   */
  onClickPreset: () => void;
};

export const CloudControlPreset = ({
  isActive,
  presetLabel,
  cloud,
  color,
  onClickPreset,
}: CloudControlPresetProps) => (
  <TouchableOpacityEx
    onPress={onClickPreset}
    role="radio"
    aria-checked={isActive}
    aria-label={presetLabel}
    hitSlop={{ top: 4, bottom: 4, left: 20, right: 20 }}
    style={styles.chip}
  >
    <CloudDrawing cloud={cloud} color={isActive ? color : undefined} />
    <Text style={[styles.label, isActive && styles.active]}>{presetLabel}</Text>
  </TouchableOpacityEx>
);

/**
 * The badge is the same for all three presets, so the chips line up while the cloud inside varies.
 */
const SIZE = 60;
/**
 * The cloud's part of the badge: 60 × 0.44 gives 26.4, 60 × 0.58 gives 34.8 and 60 × 0.74 gives
 * 44.4.
 */
const shares = { 1: 0.44, 2: 0.58, 3: 0.74 };
const CLOUD = 'M17.5 19H8.2A5.7 5.7 0 0 1 7 7.74 7.1 7.1 0 0 1 20.6 10.1 4.6 4.6 0 0 1 17.5 19Z';

/** A puff as large as the preset makes it. */
function CloudDrawing({ cloud, color }: { cloud: 1 | 2 | 3; color?: string }) {
  // The badge behind it is tinted with the first seven characters of the colour plus "33", about a
  // fifth opaque. So "#AABBCCFF" becomes "#AABBCC33"; the colour has to be in six or eight digit
  // hex form.
  const size = SIZE * shares[cloud];
  // On the web, SVG ids are shared by the whole page. One id per size keeps each cloud on its own
  // gradient, so a pale one cannot pick up the active one's colour.
  const id = `puff-${cloud}`;
  return (
    <View
      style={[
        styles.badge,
        color !== undefined && { backgroundColor: `${color.slice(0, 7)}33`, borderColor: color },
      ]}
    >
      <Svg width={size} height={size} viewBox="0.6 0.8 24 24" fill="none" aria-hidden>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset={0.2} stopColor={colors.white} />
            <Stop offset={1} stopColor={color ?? colors.white} />
          </LinearGradient>
        </Defs>
        <Path d={CLOUD} fill={`url(#${id})`} fillOpacity={color ? 1 : 0.32} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', columnGap: 14 },
  badge: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: 'rgba(255, 255, 255, 0.07)',
  },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 13,
    lineHeight: 18,
    letterSpacing: 0.5,
    color: 'rgba(255, 255, 255, 0.62)',
    textTransform: 'uppercase',
  },
  active: { color: colors.white },
});
