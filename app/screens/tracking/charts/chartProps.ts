import type { Moment } from 'moment';
import type { RefObject } from 'react';
import type { AemData } from '#app/content/aemData';
import type { DataSyncingOverlayHandle } from '#app/screens/home/history/DataSyncingOverlay';

/** What each page of the usage tracker is told. */
export type ChartProps = {
  aemData: AemData;
  /** Within the time that is shown, in the language of the dates. */
  currentDate: Moment;
  /** Null until it is known. */
  firstDayOfActivation: Moment | null;
  /** Null for all devices. */
  currentDeviceAddress: string | null;
  disconnected: boolean;
  isSyncingHistory: boolean;
  lastUpdate: string | null;
  dataSyncOverlayRef: RefObject<DataSyncingOverlayHandle | null>;
  onPrev: () => void;
  onNext: () => void;
};

export const isFaded = ({ disconnected, currentDeviceAddress, isSyncingHistory }: ChartProps) =>
  (disconnected && currentDeviceAddress !== null) || isSyncingHistory;
