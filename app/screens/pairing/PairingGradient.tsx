/*
 * Draws a fixed rectangle whose fill runs from solid #282828 at the top to fully clear 461 units
 * further down. It takes no props and is hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg';

/** Darkens the upper part of a film, so that the words over it can be read. */
export const PairingGradient = () => (
  <View style={styles.box} aria-hidden>
    <Svg width={393} height={461} viewBox="0 0 393 461" fill="none">
      <Rect width={394} height={461} fill="url(#pairing_gradient)" />
      <Defs>
        <LinearGradient
          id="pairing_gradient"
          x1={197}
          y1={0}
          x2={197}
          y2={461}
          gradientUnits="userSpaceOnUse"
        >
          <Stop stopColor="#282828" />
          <Stop offset={1} stopColor="#282828" stopOpacity={0} />
        </LinearGradient>
      </Defs>
    </Svg>
  </View>
);

/**
 * The zIndex of 1 puts it under the front layer of PairingModeView, which has 2.
 */
const styles = StyleSheet.create({
  box: { position: 'absolute', top: 10, left: 0, width: 394, height: 461, flexShrink: 0, zIndex: 1 },
});
