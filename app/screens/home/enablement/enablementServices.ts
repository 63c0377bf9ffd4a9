/*
 * Connects the market enablement run to the real app: device SDK, store, analytics, navigation and
 * alerts. The factory binds one screen's component, tenant and firmware check, and returns the
 * functions that the run calls. Expected codes come from the tenant's configuration, the actual
 * code from the device, and progress is kept in the store's mss state.
 */
import { showAlert } from '#app/design/feedback/alerts';
import { asyncCallWithTimeout } from '#app/device/sdk/calls';
import { connect, disconnect } from '#app/device/sdk/connection';
import { getDeviceMss } from '#app/device/sdk/deviceReads';
import { startMarketEnable } from '#app/device/sdk/deviceUpdates';
import { getAppConfig } from '#app/foundation/appConfig';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { ok } from '#app/foundation/resultPair';
import { Screens } from '#app/foundation/screens';
import { mssActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { getUser } from '#app/foundation/userSession';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import type { EnablementServices } from './marketEnablement';

type Context = {
  componentId: string;
  tenant: ScreenTenant;
  checkFirmware: (deviceAddress: string) => void;
};

export function createEnablementServices({
  componentId,
  tenant,
  checkFirmware,
}: Context): EnablementServices {
  /** The market's codes for this model, or those for all its devices. */
  async function marketCodes(deviceAddress: string) {
    // An unknown device gives null. Otherwise each code falls back by itself, so a model with its
    // own payload code but no country code gets the tenant's country.
    const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
    if (!device) return null;
    const ofModel = tenant.supported_devices?.find(({ profile }) => profile === device.deviceObject?.type);
    return {
      payload: ofModel?.mrk_payload_code ?? tenant.mrk_payload_code,
      country: ofModel?.mrk_country_code ?? tenant.mrk_country_code,
    };
  }

  const explain = (error: unknown) =>
    showAlert('An error occurred', error, [
      {
        text: 'OK',
        style: 'cancel',
        onPress: () => pushStackScreen(componentId, Screens.Pairing_NoResults, undefined, { action: 'PAIR' }),
      },
    ]);

  return {
    // Only an explicit false pauses; a value that was never set does not.
    isPaused: () => DevicePropertyHolder.get('isOnConnectionStateListenerEnabled') === false,
    async expectedCode(deviceAddress) {
      const codes = await marketCodes(deviceAddress);
      return codes && { code: codes.payload };
    },
    async readCode(deviceAddress) {
      // Reports of all devices wait for this answer.
      const answer = await asyncCallWithTimeout(getDeviceMss(deviceAddress)).catch(() => null);
      // Checked after the wait, because the device may have gone in the meantime. Null means no
      // usable answer, by failure, timeout or lost connection; an answer without a payload counts
      // as code 0.
      const isThere = getStoreDeviceByAddress(store.getState(), deviceAddress)?.connected;
      return answer && isThere ? (answer[0]?.payload ?? 0) : null;
    },
    // Does all the slow reading up front and returns a function, so the device is not touched
    // until the run calls it. Null means that the user has already been shown an error and nothing
    // can be started.
    async prepareCall(deviceAddress) {
      const codes = await marketCodes(deviceAddress);
      const [, configError] = await getAppConfig();
      const [session, sessionError] = await getUser();
      // Both reads are finished by now; if both failed, only the configuration's error is shown.
      const error = configError ?? sessionError;
      if (error) {
        explain(error);
        return null;
      }
      const { MARKET_ENABLE_URL } = tenant.urls;
      // Wrapped in a function because calling startMarketEnable directly would start the update
      // during preparation.
      const call = () =>
        startMarketEnable(
          deviceAddress,
          codes?.payload,
          codes?.country,
          MARKET_ENABLE_URL,
          session?.user?.id,
          session?.token,
          tenant.tenantId,
        );
      // A device that does not even confirm the start is left to the run's time limit.
      return () => asyncCallWithTimeout(call()).catch(() => ok(null));
    },
    disconnect,
    // Returns at once without waiting for the connection.
    connect: (deviceAddress) => void connect(deviceAddress, true),
    checkFirmware,
    status: () => store.getState().mss.status,
    setStatus: (status) => store.dispatch(mssActions.setMssStatus(status)),
    addSuccess: (deviceAddress) => store.dispatch(mssActions.addSuccessDevice(deviceAddress)),
    addError: (deviceAddress) => store.dispatch(mssActions.addErrorDevice(deviceAddress)),
    // Every outcome other than success is logged as a failure.
    log: (outcome) =>
      new AnalyticsHelper().logCustomEvent(
        outcome === 'success' ? Events.DEVICE_MSS_SUCCESS : Events.DEVICE_MSS_FAILURE,
      ),
  };
}
