const DevicePropertyPlaceholder = {
  DEVICE_NAME: '[DEVICE_NAME]',
  DEVICE_CONNECTION_STATUS: '[DEVICE_CONNECTION_STATUS]',
  DEVICE_BATTERY_LEVEL: '[DEVICE_BATTERY_LEVEL]',
  DEVICE_CLOUD_LEVEL: '[DEVICE_CLOUD_LEVEL]',
  DEVICE_LOCK_STATUS: '[DEVICE_LOCK_STATUS]',
  DEVICE_LED_LEVEL: '[DEVICE_LED_LEVEL]',
  DEVICE_BATTERYSAVER_LEVEL: '[DEVICE_BATTERYSAVER_LEVEL]',
} as const;

type PlaceholderValues = {
  deviceName?: string | null;
  connected?: boolean | null;
  level?: number | null;
  batterySavingThresholdValue?: number | null;
  cloudLevel?: number | null;
  locked?: boolean | null;
  ledLevel?: number | null;
};

/** Each placeholder is replaced once, where it stands first; without a value it stays. */
export function replacePlaceholders(text: string, values?: PlaceholderValues | null) {
  if (!values || Object.keys(values).length === 0) return text;
  const replacements = [
    [DevicePropertyPlaceholder.DEVICE_NAME, values.deviceName?.replaceAll('\0', '').trim()],
    [DevicePropertyPlaceholder.DEVICE_CONNECTION_STATUS, values.connected],
    [DevicePropertyPlaceholder.DEVICE_BATTERY_LEVEL, values.level],
    [DevicePropertyPlaceholder.DEVICE_BATTERYSAVER_LEVEL, `${values.batterySavingThresholdValue ?? 0}%`],
    [DevicePropertyPlaceholder.DEVICE_CLOUD_LEVEL, values.cloudLevel],
    [DevicePropertyPlaceholder.DEVICE_LOCK_STATUS, values.locked],
    [DevicePropertyPlaceholder.DEVICE_LED_LEVEL, values.ledLevel],
  ] as const;
  return replacements.reduce<string>(
    (result, [placeholder, value]) =>
      value === undefined || value === null ? result : result.replace(placeholder, () => String(value)),
    text,
  );
}

export const isNullOrWhiteSpace = (value: unknown) => typeof value !== 'string' || value.trim() === '';

export function isJSON(text: string) {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

export function parseStringifiedArray(text: string): unknown[] | null {
  try {
    const value: unknown = JSON.parse(text);
    return Array.isArray(value) ? value : null;
  } catch {
    return null;
  }
}

export const isBooleanString = (value: unknown): value is string =>
  typeof value === 'string' && /^(true|false)$/i.test(value);

export const parseBoolean = (value: unknown) =>
  typeof value === 'string' ? value.toLowerCase() === 'true' : Boolean(value);

export function getFileExtensionFromUrl(url: unknown) {
  if (typeof url !== 'string') return '';
  return /\.([^.?#]+)(?=[?#]|$)/.exec(url)?.[1]?.toLowerCase() ?? '';
}

export const getDeepLinkRoute = (url: string) => url.replace(/.*?:\/\//g, '');

export const extractUniqueTypesAndConcatenate = (records: readonly { type?: string }[]) =>
  [...new Set(records.map(({ type }) => type))].join(';');

export function inclusiveRange(start: number, end: number, step: number) {
  if (!(step > 0)) return [];
  const length = Math.max(0, Math.ceil((end - start + 1) / step));
  return Array.from({ length }, (_, index) => String(start + index * step));
}
