/*
 * Draws a settings section whose title has a question mark that shows and hides a hint.
 * `HintedSection` holds whether it is open and hands that to `DeviceSettingsHint`, which draws the
 * hint above the section's children.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { appear } from '#app/design/motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { DeviceSettingsSectionTitle } from './DeviceSettingsSectionTitle';

/**
 * Made once for the module, so each render reuses the same value.
 */
const appearing = appear(200);

type DeviceSettingsHintProps = {
  hintText: string;
  showHint: boolean;
  /**
   * Leaves out the gap below the hint, for instance when no children follow it.
   */
  noBottomPadding?: boolean;
  /**
   * Drawn with or without the hint and in the same place of the tree, so opening the hint does not
   * reset their state.
   */
  children?: ReactNode;
};

/** While the hint is shown, it shares a dark box with what it explains. */
const DeviceSettingsHint = ({ hintText, showHint, noBottomPadding, children }: DeviceSettingsHintProps) => (
  <View style={showHint && styles.box}>
    {showHint && (
      <Text style={[styles.hint, !noBottomPadding && styles.apart, appearing]} aria-live="polite">
        {hintText}
      </Text>
    )}
    {children}
  </View>
);

/**
 * `showHint` is left out because the section decides on it by itself.
 */
type HintedSectionProps = Omit<DeviceSettingsHintProps, 'showHint'> & {
  titleText: string;
  style?: StyleProp<ViewStyle>;
};

/** A section whose title explains it on request. */
export function HintedSection({ titleText, style, ...hint }: HintedSectionProps) {
  // Closed at first, and closed again whenever the section is mounted anew.
  const [isExplained, setIsExplained] = useState(false);
  return (
    <View style={[styles.section, style]}>
      <DeviceSettingsSectionTitle titleText={titleText} onInfoClick={() => setIsExplained(!isExplained)} />
      <DeviceSettingsHint {...hint} showHint={isExplained} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { rowGap: ScaledValue(12) },
  box: { padding: ScaledValue(16), backgroundColor: colors.xoltBlack, borderRadius: ScaledValue(12) },
  hint: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(19),
    color: colors.lightGrey,
  },
  apart: { marginBottom: ScaledValue(16) },
});
