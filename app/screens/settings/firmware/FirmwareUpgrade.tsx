import { type Ref, useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import type { AemData } from '#app/content/aemData';
import type { DeviceRecord } from '#app/foundation/store/records';
import { withdrawNotifications } from '#app/services/notifications/NotificationHelper';
import { NotificationCategories } from '#app/services/notifications/notificationVocabulary';
import { FirmwareUpdateOverlay } from './FirmwareUpdateOverlay';
import { createFirmwareServices } from './firmwareServices';
import { createFirmwareUpdate } from './firmwareUpdate';

export { commonSteps, errorKeys } from './steps';

export type FirmwareUpgradeHandle = {
  setCurrentDevice(device?: DeviceRecord | null): void;
  /** Without a device it is the host's; nothing happens when there is no update, unless told to go on. */
  startUpdate(force?: unknown, device?: DeviceRecord | null): void;
  stopUpdate(): void;
  /** Takes up an update that was cut off; false when the device waits for none. */
  doCheckDeviceStillInDfu(device: DeviceRecord): Promise<boolean>;
};

type FirmwareUpgradeProps = {
  /** A host that leaves it out tells by the handle. */
  currentDevice?: DeviceRecord | null;
  aemData: AemData;
  /** The user is back on the host's page. */
  onClosed?: () => void;
  ref?: Ref<FirmwareUpgradeHandle>;
};

/** Placed in a screen, it can update the firmware of a paired device from there. */
export function FirmwareUpgrade({ currentDevice, aemData, onClosed, ref }: FirmwareUpgradeProps) {
  const [update] = useState(() => createFirmwareUpdate(createFirmwareServices()));
  const state = useSyncExternalStore(update.subscribe, update.getState);
  const { isShown } = state;

  useImperativeHandle(ref, () => update, [update]);
  useEffect(() => {
    if (currentDevice !== undefined) update.setCurrentDevice(currentDevice);
  }, [update, currentDevice]);
  useEffect(() => update.stopUpdate, [update]);

  const closed = useRef(onClosed);
  closed.current = onClosed;
  useEffect(() => {
    // Whoever is here need not be told any more, least of all over the header.
    if (!isShown) return;
    withdrawNotifications(NotificationCategories.FIRMWARE_UPDATE);
    return () => closed.current?.();
  }, [isShown]);

  return (
    <FirmwareUpdateOverlay aemData={aemData} state={state} onNextStep={update.press} onSkip={update.skip} />
  );
}
