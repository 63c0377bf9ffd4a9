/*
 * Ties the daily limit on a device to its screen: it reads the limit, today's puffs and the
 * average through hooks, and shows either a firmware notice, the editor or the main view. Changes
 * to the device go through make, which lets one run at a time and shows a refusal when it fails.
 * Sheets are driven through refs, and a question is awaited before the change that it guards.
 * Analytics and CRM messages follow the same flow, and the CRM ones about a change are sent only
 * after it has succeeded.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors } from '#app/design/tokens';
import { previewUsageAlert } from '#app/device/sdk/deviceAlerts';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { Refusal, useRefusal } from '#app/screens/controls/device/Refusal';
import { useReachable } from '#app/screens/home/devices/useReachable';
import {
  DataSyncingOverlay,
  type DataSyncingOverlayHandle,
} from '#app/screens/home/history/DataSyncingOverlay';
import { FirmwareUpgrade, type FirmwareUpgradeHandle } from '#app/screens/settings/firmware/FirmwareUpgrade';
import { openPrivacyPage } from '#app/screens/shell/WebView/openPrivacyPage';
import { useDateLocale } from '#app/screens/tracking/useDateLocale';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getHashedSerialNumber } from '#app/services/crm/deviceReports';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { Navigation } from '#platform/navigation';
import { touchPause } from '#platform/touchPause';
import { EditUsageAlerts } from './EditUsageAlerts';
import { UsageAlertConfirmation, type UsageAlertConfirmationHandle } from './UsageAlertConfirmation';
import { UsageAlertsFirmwareAlert } from './UsageAlertsFirmwareAlert';
import { UsageAlertsPrincipal } from './UsageAlertsPrincipal';
import { UsageAlertTypeOverlay, type UsageAlertTypeOverlayHandle } from './UsageAlertTypeOverlay';
import { useAveragePuffs, useLimit, useTodaysPuffs } from './useLimit';

/**
 * Without deviceAddress the page takes the device selected in the store.
 */
type UsageAlertsProps = ScreenProps & { deviceAddress?: string };

const analytics = new AnalyticsHelper();

async function tellCRM(setting: 'UA_FEAT_USED' | 'UA_FEAT_OPTIN', serialNumber?: string, optin?: boolean) {
  // The optin field is left out when no answer is given. The test is against undefined, so false
  // is still sent: switching off yields a serial number with optin false, while a usage message
  // carries the serial number alone.
  const value = {
    serialNumber: await getHashedSerialNumber(serialNumber),
    ...(optin !== undefined && { optin }),
  };
  void setUserSettings({ settingName: CRMEnrichmentKeys[setting], value }, true);
}

/** A daily number of puffs at which the device draws attention to itself. */
export function UsageAlerts({ componentId, aemData, tenant, deviceAddress }: UsageAlertsProps) {
  // Settled once on mount, so selecting another device in the store while the page is open does
  // not redirect a running change.
  const [address] = useState(() => deviceAddress ?? store.getState().devices.selectedDeviceAddress ?? '');
  const device = useDevice(address);
  const locale = useDateLocale();
  const isReachable = useReachable(device);
  const [state, control] = useLimit(address, isReachable);
  const puffTimes = useTodaysPuffs(address, state.isOn);
  const avgPuffs = useAveragePuffs(address);
  /** What the editor was opened for. */
  const [editing, setEditing] = useState<'first' | 'change' | null>(null);
  // Drives the loading look of the buttons; the lock itself is isWorking.
  const [isBusy, setIsBusy] = useState(false);
  const refusal = useRefusal();
  const confirmation = useRef<UsageAlertConfirmationHandle>(null);
  const kinds = useRef<UsageAlertTypeOverlayHandle>(null);
  const syncing = useRef<DataSyncingOverlayHandle>(null);
  const upgrade = useRef<FirmwareUpgradeHandle>(null);
  // A ref because it changes at once. Two presses before the next render would both still see
  // isBusy as false.
  const isWorking = useRef(false);

  const isInUse = state.isLoaded && state.isOn;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a visit is told once.
  useEffect(() => {
    // Runs on mount and when the loaded flag changes. Switching the limit on later does not
    // trigger it, which is why saving a first limit sends this message itself.
    if (isInUse && !editing) void tellCRM('UA_FEAT_USED', device?.serialNumber);
  }, [state.isLoaded]);

  /** One change at a time; one that the device does not take is said on the screen. */
  const make = async (change: () => Promise<boolean>): Promise<boolean> => {
    // A change that comes while another runs is dropped with false and without a refusal, so
    // callers treat it as not done.
    if (isWorking.current) return false;
    isWorking.current = true;
    setIsBusy(true);
    // Clears the message of an earlier attempt, so that one seen afterwards belongs to this
    // change.
    refusal.forget();
    // A rejected promise counts the same as false. Without the catch the lines below would be
    // skipped and the lock would stay closed for the rest of the visit.
    const isDone = await change().catch(() => false);
    if (!isDone) refusal.tell();
    isWorking.current = false;
    setIsBusy(false);
    return isDone;
  };

  const close = () => {
    analytics.logFirebaseEventClick(Events.UA_CLOSE);
    void Navigation.dismissModal(componentId);
  };
  useBackKey(componentId, () => {
    close();
    return true;
  });

  /** Other buttons stand where the pressed one was. */
  const turnTo = (view: typeof editing) => {
    touchPause.begin();
    setEditing(view);
  };
  const openEditor = (reason: 'first' | 'change') => {
    turnTo(reason);
    analytics.logFirebaseEventScreenView(Events.UA_PUFF_COUNT_CONFIG);
  };

  // The returned value tells the switch whether the change took place: false after a cancel as
  // well as after a refusal by the device.
  const toggle = async (isOn: boolean) => {
    // The question is put first and awaited later, so its screen view is logged before the form
    // change, and the form change is logged even when the user cancels.
    const asking = confirmation.current?.ask(isOn ? 'enable' : 'disable');
    analytics.logFirebaseEventFormChanged(Events.UA_DAILY_LIMIT, isOn);
    // If the sheet is not mounted, asking is undefined, which counts as no.
    if (!(await asking)) return false;
    analytics.logFirebaseEventClick(isOn ? Events.UA_ENABLE : Events.UA_DISABLE);
    const isDone = await make(() => control.switchTo(isOn));
    // Hidden before the result is looked at, so that after a failure the sheet does not stay
    // behind with its question answered.
    confirmation.current?.hide();
    if (!isDone) return false;
    if (!isOn) analytics.logFirebaseEventOptout(Events.USAGE_ALERTS);
    void tellCRM('UA_FEAT_OPTIN', device?.serialNumber, isOn);
    // Switching on leads straight to the editor, as a limit still has to be chosen.
    if (isOn) openEditor('first');
    return true;
  };

  // Leaving a first choice unfinished switches the alert off again, while leaving an edit changes
  // nothing on the device. The CRM hears of the opt-out only when the switch succeeded, but the
  // editor closes either way.
  const leaveEditor = async () => {
    analytics.logFirebaseEventClick(Events.UA_BACK);
    // Without a limit there is nothing to watch; a device out of reach keeps the one that it had.
    if (editing === 'first' && isReachable && (await make(() => control.switchTo(false))))
      void tellCRM('UA_FEAT_OPTIN', device?.serialNumber, false);
    turnTo(null);
  };

  const saveLimit = async (limit: number) => {
    // Only an edit can bring the warning. With 40 puffs today a new limit of 40 or 35 is reached
    // already, while 41 is not.
    const isReached = editing === 'change' && puffTimes.length >= limit;
    // Cancelling returns before anything is logged as saved, and the editor stays open with the
    // typed number.
    if (isReached && !(await confirmation.current?.ask('warning'))) return;
    analytics.logFirebaseEventClick(Events.UA_SAVE_CHANGES);
    if (isReached) analytics.logFirebaseEventClick(Events.UA_PROCEED);
    const isDone = await make(() => control.setLimit(limit));
    if (isReached) confirmation.current?.hide();
    // On failure the editor stays open, so the user can try again without typing the number anew.
    if (!isDone) return;
    if (editing === 'first') void tellCRM('UA_FEAT_USED', device?.serialNumber);
    turnTo(null);
  };

  // The sheet goes away whether or not the device took the kind. The result needs no look here,
  // because make has already told of a refusal.
  const saveKind = async (kind: number) => {
    await make(() => control.setKind(kind));
    kinds.current?.hide();
  };

  /** It changes nothing, so a change need not wait for it. */
  const preview = async () => {
    analytics.logFirebaseEventClick(Events.UA_PREVIEW);
    refusal.forget();
    // The call gives a pair, and a filled second place means that the preview failed.
    const [, error] = await previewUsageAlert(address);
    if (error) refusal.tell();
  };

  const showPrivacyPolicy = () => {
    analytics.logFirebaseEventClick(Events.UA_PP);
    openPrivacyPage({ componentId, tenant }, inUserLanguage('privacy policy'));
  };

  const showTutorial = () => {
    analytics.logFirebaseEventClick('tutorial');
    pushStackScreen(componentId, Screens.UsageAlerts_Tutorial, undefined, { deviceAddress: address });
  };

  // The comparison with false is deliberate in effect: a support flag that is undefined or null
  // does not bring up the notice. The device must also be reachable and have an update available.
  // When all three hold, the notice takes precedence over the editor in the panel.
  const needsUpdate = state.isSupported === false && isReachable && hasFirmwareUpdate(device?.firmware);
  return (
    <View style={styles.screen}>
      {editing ? (
        <Header
          title={getAemRawHeaderLabel(aemData.USAGE_ALERTS_PUFF_COUNT_HEADER, ' ')}
          onPressLeft={() => void leaveEditor()}
        />
      ) : (
        <Header
          title={getAemRawHeaderLabel(aemData.USAGE_ALERTS_HEADER, ' ')}
          leftIconPlay
          tutorialLabel={getAemRawTextLabel(aemData.USAGE_ALERTS_TUTORIAL)}
          onPressLeft={showTutorial}
          rightIconConfig={{ name: 'close' }}
          onPressRight={close}
        />
      )}
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
        {needsUpdate ? (
          <UsageAlertsFirmwareAlert aemData={aemData} onUpdate={() => upgrade.current?.startUpdate()} />
        ) : editing ? (
          <EditUsageAlerts
            aemData={aemData}
            limit={editing === 'change' ? state.limit : null}
            avgPuffs={avgPuffs}
            isBusy={isBusy}
            onSave={(limit) => void saveLimit(limit)}
          />
        ) : (
          <UsageAlertsPrincipal
            aemData={aemData}
            locale={locale}
            deviceAddress={address}
            isReachable={isReachable}
            isSyncing={device?.isSyncingHistory === true}
            state={state}
            puffTimes={puffTimes}
            dataSyncOverlayRef={syncing}
            onToggle={toggle}
            onEdit={() => {
              analytics.logFirebaseEventClick(Events.UA_EDIT);
              openEditor('change');
            }}
            onPreview={() => void preview()}
            onShowAlertTypeOverlay={() => {
              analytics.logFirebaseEventClick(Events.UA_SETTINGS);
              kinds.current?.show(state.kind);
            }}
          />
        )}
      </RectView>
      <UsageAlertConfirmation
        ref={confirmation}
        aemData={aemData}
        isBusy={isBusy}
        onPrivacyPolicy={showPrivacyPolicy}
      />
      <UsageAlertTypeOverlay
        ref={kinds}
        aemData={aemData}
        isBusy={isBusy}
        onSave={(kind) => void saveKind(kind)}
      />
      <DataSyncingOverlay ref={syncing} aemData={aemData} onContinue={() => syncing.current?.hide()} />
      <Refusal isShown={refusal.isShown} style={styles.refusal} />
      <FirmwareUpgrade ref={upgrade} currentDevice={device} aemData={aemData} />
    </View>
  );
}

/**
 * The refusal is positioned over the page, so its coming and going does not shift the content
 * below it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  refusal: { position: 'absolute', top: 100, left: 20, right: 20, zIndex: 20 },
});
