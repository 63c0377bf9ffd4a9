/*
 * Frames the charts of the day, the week and the month: the refresh bar, the date selector, then
 * the chart given as children. The callers decide the labels and whether one can go back or
 * forward, while the handlers for these moves come from the chart props. The sync button joins the
 * chart only while the device is connected and its address is known.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { appear } from '#app/design/motion/motion';
import { ScaledValue } from '#app/design/tokens';
import { DataSyncingButton } from '#app/screens/home/history/DataSyncingButton';
import { PAGE_GROUND } from '../trackerLooks';
import type { ChartProps } from './chartProps';
import { UsageTracker_DateSelector } from './UsageTracker_DateSelector';
import { UsageTracker_LastRefresh, UT_LAST_REFRESH_HEIGHT } from './UsageTracker_LastRefresh';

type ChartPageProps = {
  chart: ChartProps;
  hasPrevious: boolean;
  hasNext: boolean;
  labels: readonly [first: string, second: string];
  children: ReactNode;
};

/**
 * The height without the refresh bar; the chart takes what the parts above it leave.
 */
const HEIGHT = 403;

/** The frame of the day, the week and the month: how fresh they are, which they are, and their chart. */
export function ChartPage({ chart, hasPrevious, hasNext, labels, children }: ChartPageProps) {
  const { aemData, disconnected, currentDeviceAddress, dataSyncOverlayRef, onPrev, onNext } = chart;
  // While the bar shows, the page grows by its height, so the chart doesn't shrink to make room.
  const hasBar = disconnected && currentDeviceAddress !== null;
  return (
    <View style={[styles.page, { height: HEIGHT + (hasBar ? UT_LAST_REFRESH_HEIGHT : 0) }]}>
      <UsageTracker_LastRefresh {...chart} />
      <UsageTracker_DateSelector
        isEnabledPrevButton={hasPrevious}
        isEnabledNextButton={hasNext}
        firstLineLabel={labels[0]}
        secondLineLabel={labels[1]}
        onPrev={onPrev}
        onNext={onNext}
      />
      <View style={styles.chart}>
        {children}
        {!disconnected && currentDeviceAddress && (
          <DataSyncingButton
            deviceAddress={currentDeviceAddress}
            aemData={aemData}
            dataSyncOverlayRef={dataSyncOverlayRef}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The hidden overflow makes the content follow the rounded lower corners.
 */
const styles = StyleSheet.create({
  page: {
    backgroundColor: PAGE_GROUND,
    borderBottomLeftRadius: ScaledValue(8),
    borderBottomRightRadius: ScaledValue(8),
    overflow: 'hidden',
    ...appear(200),
  },
  chart: { flex: 1 },
});
