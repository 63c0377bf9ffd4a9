/*
 * Stacks a screen's main buttons on the gradient that the current skin names for them, so the
 * background changes with the skin while padding and gaps stay the same.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ThemedGradient } from '../gradients/ThemedGradient';
import { ScaledValue } from '../tokens';
import { useCurrentTheme } from '../useCurrentTheme';

type CtaButtonsContainerProps = {
  children?: ReactNode;
  /**
   * Comes after the box's own style, so it can replace the padding or the gap.
   */
  customContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Handed on to ThemedGradient, which decides how the background is drawn.
   */
  transparentBackground?: boolean;
};

/** The place of a screen's main buttons, at its bottom. */
export function CtaButtonsContainer({
  children,
  customContainerStyle,
  transparentBackground,
}: CtaButtonsContainerProps) {
  const { buttonsContainer } = useCurrentTheme();
  return (
    <ThemedGradient
      gradient={buttonsContainer}
      transparent={transparentBackground}
      style={[styles.box, customContainerStyle]}
    >
      {children}
    </ThemedGradient>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: ScaledValue(28),
    paddingTop: ScaledValue(24),
    paddingBottom: ScaledValue(60),
    rowGap: ScaledValue(10),
  },
});
