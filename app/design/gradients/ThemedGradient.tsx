import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import type { ThemeGradient } from '#app/foundation/theme';
import { colors } from '../tokens';
import { GradientBackgroundView } from './GradientBackgroundView';

type ThemedGradientProps = ViewProps & {
  gradient?: ThemeGradient;
  transparent?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A gradient of the current skin from top to bottom; what the skin lacks is black. */
export function ThemedGradient({ gradient, transparent, ...rest }: ThemedGradientProps) {
  const color = transparent ? 'transparent' : colors.xoltBlack;
  const block = transparent ? undefined : gradient;
  return (
    <GradientBackgroundView
      colors={block?.colors ?? [color, color]}
      gradientPercentages={block?.gradientPercentage ?? [0, 1]}
      angle={180}
      {...rest}
    />
  );
}
