/*
 * Passes a changed property on to the user settings of the backend, under the setting name that a
 * table assigns to its type. Most values come from the changed data itself, with accepted and
 * refused turned into booleans. The battery alert is instead worked out anew from all devices and,
 * failing those, from the customer thing in the store.
 */
import { store } from '#app/foundation/store/store';
import type { Thing } from '#app/foundation/thing';
import { ThingValues } from '#app/foundation/thingValues';
import { setUserSettings } from '#app/services/backend/iot';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';

const BATTERY_ALERT = 'BATTERY_THRESHOLD_ENABLED';

const settingNames: Record<string, string> = {
  TC: 'dozizu_terms_and_conditions_accepted',
  DEVICEERROR: 'notifications_preferences_device_errors_opt_in',
  DEVICECONNECTION: 'notifications_preferences_device_status_opt_in',
  FIRMWAREUPDATE: 'notifications_preferences_firmware_update_opt_in',
  SUGGESTIONS: 'notifications_preferences_suggestions_opt_in',
  OPT_IN_ROZADEVAZA: 'roza_de_vaza_feature_opt_in',
  OPT_IN_FAVOURITES: 'favorite_feature_opt_in',
  OPT_IN_FLAVOUR_DISCOVERY: 'flavor_for_you_feature_opt_in',
  FAVOURITES: 'crm_enrichment_in_app_favourite_flavours',
  [BATTERY_ALERT]: 'battery_reminders_low_battery_alerts',
};

/** Tells the CRM of a choice that it follows. */
export async function reportToCRM(type: string, data: string | number | boolean): Promise<void> {
  const settingName = settingNames[type];
  // A type without an entry in the table ends here, before any request is made.
  if (!settingName) return;
  // For the battery alert the given data is ignored, since one device's choice does not settle the
  // answer for the others.
  const value = type === BATTERY_ALERT ? await isAnyBatteryAlertOn() : choiceOf(data);
  await setUserSettings({ settingName, value });
}

function choiceOf(data: string | number | boolean): string | number | boolean {
  if (data === ThingValues.Accepted) return true;
  return data === ThingValues.Refused || data === ThingValues.Unchecked ? false : data;
}

/** The customer's own choice counts only while no device has one. */
async function isAnyBatteryAlertOn(): Promise<boolean> {
  const devices = await new DeviceHelper().getAll();
  // Devices without the property drop out, but the text 'false' is truthy and stays. With choices
  // 'false' and 'true' the answer is true; with only 'false' it is false, and the customer thing
  // is not asked.
  const choices = devices.map(({ deviceThing }) => batteryAlertOf(deviceThing)).filter(Boolean);
  if (choices.length > 0) return choices.includes('true');
  return (
    batteryAlertOf(store.getState().things.things.find(({ vendor }) => vendor === 'CUSTOMER')) === 'true'
  );
}

const batteryAlertOf = (thing?: Thing | null) =>
  thing?.properties?.find(({ type }) => type === BATTERY_ALERT)?.data;
