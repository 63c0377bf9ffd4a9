import { showAlert } from '#app/design/feedback/alerts';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { phoneInfo } from '#platform/deviceInfo';
import { type PermissionName, permissions } from '#platform/permissions';

/** From here on the phone asks before an app may talk to devices nearby. */
const ASKING_API_LEVEL = 31;

const refusals = {
  bluetoothAdvertise: 'In order to use this feature, you have to give this permission',
  bluetoothScan: 'In order to use this feature, open app settings and enable "access to Nearby devices"',
  bluetoothConnect: 'In order to use this feature, open app settings and enable "connect to Nearby devices"',
} satisfies Partial<Record<PermissionName, string>>;

type NearbyPermission = keyof typeof refusals;

const eventNames: Partial<Record<NearbyPermission, string>> = {
  bluetoothScan: 'bluetooth_scan',
  bluetoothConnect: 'bluetooth_connect',
};

/** Asks for what is needed. After a refusal it says so, has the caller leave and opens the phone's settings. */
export async function askNearbyDevices(
  names: readonly NearbyPermission[],
  leave: () => void,
): Promise<boolean> {
  if (phoneInfo.apiLevel < ASKING_API_LEVEL) return true;
  const answers = await permissions.requestMany([...names]);
  for (const name of names) {
    const event = eventNames[name];
    const answer = answers[name] === 'granted' ? 'granted' : 'denied';
    if (event) new AnalyticsHelper().logFirebaseEventPermissionRequest(event, answer);
  }
  const refused = names.find((name) => answers[name] !== 'granted');
  if (!refused) return true;
  const openSettings = () => {
    leave();
    setTimeout(permissions.openAppSettings);
  };
  showAlert('Warning', refusals[refused], [{ text: 'OK', style: 'cancel', onPress: openSettings }]);
  return false;
}
