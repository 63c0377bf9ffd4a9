type From<Fields> = Fields & { deviceAddress: string };

/** One puff; the pod fields are there when the device knows its pod. */
export type DevicePuff = {
  count: number;
  deviceAddress: string;
  /** Device time text, as "Thu Feb 01 11:32:24 GMT+0000 2024". */
  timestamp: string;
  /** Milliseconds. */
  duration: number;
  /** Tenths of a watt. */
  powerLevel: number;
  uid?: string;
  sku?: string;
  apiVersion?: number;
  assembly?: string;
  manufactureDate?: string;
  capacity?: number;
  remainingCapacity?: number;
  liquidRemaining?: number;
  nicotineStrength?: number;
  heatingPower?: number;
  podPuffCount?: number;
  flavourGroup?: number;
};

export type DeviceLog = {
  deviceAddress: string;
  eventType: number;
  eventTypeDescription: string;
  eventCode: number;
  eventCodeDescription: string;
  eventData: unknown;
  eventTimestamp: string;
  eventCount: number;
};

/** What a scan tells about a device near the phone. */
export type FoundDevice = {
  deviceAddress: string;
  deviceName?: string;
  /** Signal strength in dBm: the higher, the closer. */
  deviceRssi?: number;
  deviceColor?: number;
  /** The build of the model, which decides how its colour is coded. */
  deviceTypeId?: number;
};

export type ConnectionReport = {
  deviceAddress: string;
  connectionState: 'connecting' | 'connected' | 'Connected & Ready' | 'Failed to connect' | 'disconnected';
  /** The model, or what stands in its place while the device is being updated or is not known. */
  deviceType: string;
  discoveryServicesState?: 'discovered' | 'failed';
};

export type MarketEnableReport = {
  address: string;
  state:
    | 'ReadingChallenge'
    | 'WaitingForPayload'
    | 'WaitingForStart'
    | 'WaitingForChunkAcceptance'
    | 'Finishing'
    | 'Idle'
    | 'Error';
};

type BatterySaving = {
  batterySavingOn: number;
  batterySavingEnabled: number;
  batterySavingThresholdValue: number;
};

/** What each event carries, for those who report it and those who listen. */
export type DeviceEvents = {
  onConnectionStateChange: ConnectionReport;
  onScanStatusChange: { scanning: boolean };
  onScanResult: readonly FoundDevice[];
  onBondStateChange: { bondState: 'Bonding' | 'Bonded' | 'Failed' };
  onMarketEnableStateChange: MarketEnableReport;

  onBatteryInfoChange: From<{ level: number; isCharging: boolean }>;
  onLockInfoChange: From<{ locked: boolean }>;
  onCloudInfoChange: From<
    BatterySaving & {
      deviceType: string;
      cloudLevel: number;
      autotuneOn: boolean;
      manualLowPowerMode: number;
    }
  >;
  onPowerSaveModeInfoChange: From<BatterySaving>;
  onLedChange: From<{ ledLevel: number }>;
  onHapticChange: From<{ hapticLevel: number }>;
  onBuzzChange: From<{ buzzLevel: number }>;
  onPodConnectionChange: From<{
    connected: boolean;
    recognized: boolean;
    type: number;
    uid?: string;
    skuInformation: string;
    /** Percent of the liquid that is left. */
    remainingVolume: number;
    /** Tenths of a watt. */
    heatingPower: number;
    nicotineStrength: string;
  }>;
  onFindVapeInfo: From<{ isAlerting: boolean; seconds: number }>;
  onEnableBackgroundSync: From<{ backgroundSyncEnabled?: boolean; syncPermissionChoice?: string }>;

  onStartPuffHistorySync: From<{ numPuffsToSync: number }>;
  onPuffRecordsCounter: From<{ puffRecordsCounter: number }>;
  onLivePuffData: From<{ data: readonly DevicePuff[]; isHistory: boolean }>;
  /** A batch, or one entry on its own that is to be shown to the user. */
  onLiveLogData: From<{ data: DeviceLog[]; isHistory: boolean }> | (DeviceLog & { errorBanner: true });

  onFirmwareInstallationDfuStarting: { deviceAddress: string };
  onFirmwareInstallationProgress: From<{ percent: number }>;
  onFirmwareInstallationDfuCompleted: { deviceAddress: string };
  onFirmwareInstallationError: From<{ message: string }>;
  onFirmwareInstallationIdle: undefined;

  onZezeSuccess: undefined;
  onZezeAlreadyUnlocked: undefined;
  onZezeFailure: undefined;
  onZezeTimeout: undefined;
};
