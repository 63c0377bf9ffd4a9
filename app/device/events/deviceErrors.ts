/** The error codes of the devices that have texts of their own. */
const textNames: Readonly<Record<number, string>> = {
  2: 'BATT_OFF_LOAD',
  4: 'BATT_ON_LOAD',
  5: 'USB_VOLTAGE',
  6: 'USB_VOLTAGE',
  7: 'DEVICE_DETECTED',
  11: 'CARTOMISER',
  12: 'INT_TEMP_LOW',
  13: 'INT_TEMP_HIGH',
  14: 'CHARGE_FAILED',
  15: 'LOCKED_DEVICE',
  16: 'COOL_DOWN',
  17: 'VAPE_LONGER',
  18: 'FAIL_FLASH',
  19: 'CHARGE_FAILED',
  20: 'FUEL_FAILED',
  21: 'PRESSURE_FAILED',
  22: 'UPDATE_FAILED',
  24: 'PUFF_RESISTANCE',
  25: 'SMART_POD_INFO',
  26: 'POD_INFO',
  27: 'UI_DISPLAY',
  28: 'HEATING_COMPONENTS_FAILURE',
};

/** The content keys that explain a device error to the user. */
export function getNotificationDetailByErrorCode(eventCode: number) {
  const name = textNames[eventCode];
  if (!name) return { title: 'DEVICE_ERROR_TITLE_UNKNOWN', body: 'DEVICE_ERROR_BODY_UNKNOWN' };
  return { title: `NOTIFICATION_${name}_HEADLINE`, body: `NOTIFICATION_${name}_TEXT` };
}
