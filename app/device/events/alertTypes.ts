import { UsageAlertType, UsageAlertTypeThing } from '#app/foundation/devices';

type Kind = keyof typeof UsageAlertType;

const kinds = Object.keys(UsageAlertType) as Kind[];

/** The device's number for the alert that the backend keeps as a text. */
export function getPreviewAlertFromThing(text: string | null | undefined): number {
  const kind = kinds.find((candidate) => UsageAlertTypeThing[candidate] === text);
  return UsageAlertType[kind ?? 'SoundAndHaptic'];
}

export function getThingFromAlertType(alertType: number | null | undefined): string {
  const kind = kinds.find((candidate) => UsageAlertType[candidate] === alertType);
  return UsageAlertTypeThing[kind ?? 'SoundAndHaptic'];
}
