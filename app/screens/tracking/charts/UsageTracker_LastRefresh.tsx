/*
 * Shows a bar with the time of the last update and a reconnect button while one chosen device is
 * disconnected, and nothing otherwise. The bar is first drawn with height 0; a frame later the
 * effect sets isOpen, and the style's transition lets it grow to its full height.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { colors } from '#app/design/tokens';
import { DeviceReconnectButton } from '#app/screens/home/history/DeviceReconnectButton';
import { capitals, SIDE } from '../trackerLooks';

export const UT_LAST_REFRESH_HEIGHT = 63;

type LastRefreshProps = {
  aemData: AemData;
  disconnected: boolean;
  lastUpdate: string | null;
  currentDeviceAddress: string | null;
};

/** Says how old the figures of a device out of reach are, and calls it back. */
export function UsageTracker_LastRefresh({
  aemData,
  disconnected,
  lastUpdate,
  currentDeviceAddress,
}: LastRefreshProps) {
  // A null address means there is no single device that the button could call back, so the bar
  // stays away.
  const isNeeded = disconnected && currentDeviceAddress !== null;
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    // Opening in the very first render would leave the transition no change of height to animate.
    // The cleanup cancels a frame that is still waiting when the need changes or the component
    // goes.
    const frame = requestAnimationFrame(() => setIsOpen(isNeeded));
    return () => cancelAnimationFrame(frame);
  }, [isNeeded]);
  // Must come after the hooks, which React needs in the same order in every render. The bar
  // vanishes at once, without sliding shut.
  if (!isNeeded) return null;

  return (
    <View style={[styles.bar, { height: isOpen ? UT_LAST_REFRESH_HEIGHT : 0 }]}>
      <View style={styles.texts}>
        <Text style={styles.caption}>{getAemRawTextLabel(aemData.UT_LAST_REFRESH_LABEL)}</Text>
        <Text style={styles.time}>{lastUpdate ?? '--'}</Text>
      </View>
      <DeviceReconnectButton
        deviceAddress={currentDeviceAddress}
        deviceHeight={20}
        btnText={getAemRawCtaItemLabel(aemData.UT_BTN_RECONNECT)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    overflow: 'hidden',
    paddingHorizontal: SIDE / 2,
    backgroundColor: colors.xoltBlack,
    transitionProperty: 'height',
    transitionDuration: '400ms',
  } as ViewStyle,
  texts: { flex: 1, rowGap: 3 },
  caption: capitals(10, colors.grey),
  time: capitals(10),
});
