import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, ScaledValue } from '../tokens';

type CardProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** Things that belong together on one dark ground, with a line between them. */
export const Card = ({ children, style }: CardProps) => (
  <View style={[styles.card, style]}>
    {Children.toArray(children).map((child, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the line belongs to the place, the child keeps its own key.
      <View key={index} style={index > 0 && styles.divided}>
        {child}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden', backgroundColor: colors.xoltBlack, borderRadius: ScaledValue(12) },
  divided: { borderTopWidth: 1, borderTopColor: 'rgba(255, 255, 255, 0.1)' },
});
