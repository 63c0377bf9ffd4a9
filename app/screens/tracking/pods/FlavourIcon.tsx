/*
 * Draws a round badge in the ground colour with the picture centred at 60 % of its size. Without
 * an address the bare disc stays, so the row keeps its layout.
 */
import { Image, StyleSheet, View } from 'react-native';

type FlavourIconProps = { address?: string; size: number; ground: string };

export const FlavourIcon = ({ address, size, ground }: FlavourIconProps) => (
  <View style={[styles.ring, { width: size, height: size, borderRadius: size / 2, backgroundColor: ground }]}>
    {address ? (
      <Image source={{ uri: address }} style={{ width: size * 0.6, height: size * 0.6 }} aria-hidden />
    ) : null}
  </View>
);

const styles = StyleSheet.create({ ring: { alignItems: 'center', justifyContent: 'center' } });
