/*
 * Joins the binding tables of all areas into one list and picks from it the bindings of a screen.
 * The joined array keeps its literal types so that the union of content keys can be derived from
 * it, while contentBindings offers the same array under the general type for code that loops over
 * it.
 */
import { Screens } from '#app/foundation/screens';
import { accountBindings } from './account';
import { ageVerificationBindings } from './ageVerification';
import type { ContentBinding } from './contentBinding';
import { controlsBindings } from './controls';
import { dataSyncBindings } from './dataSync';
import { findMyDeviceBindings } from './findMyDevice';
import { homeBindings } from './home';
import { notificationsBindings } from './notifications';
import { onboardingBindings } from './onboarding';
import { pairingBindings } from './pairing';
import { registrationBindings } from './registration';
import { settingsBindings } from './settings';
import { shopBindings } from './shop';
import { trackingBindings } from './tracking';

/**
 * Order counts: when several bindings serve one screen, a later one overwrites equal content keys
 * of an earlier one.
 */
const tables = [
  ...onboardingBindings,
  ...registrationBindings,
  ...ageVerificationBindings,
  ...homeBindings,
  ...pairingBindings,
  ...controlsBindings,
  ...settingsBindings,
  ...findMyDeviceBindings,
  ...trackingBindings,
  ...notificationsBindings,
  ...accountBindings,
  ...shopBindings,
  ...dataSyncBindings,
];

type Listed<Keys> = Keys extends readonly (infer Key)[] ? Key : never;
/**
 * Works through the bindings one by one; a part that a binding does not declare adds nothing to
 * the union.
 */
type KeysOf<Binding> =
  | (Binding extends { keys: infer Pages } ? Listed<Pages[keyof Pages]> : never)
  | (Binding extends { renamed: infer Renamed } ? keyof Renamed : never)
  | (Binding extends { empty: infer Empty } ? Listed<Empty> : never);

/** Every name under which some screen reads a text. */
export type ContentKey = KeysOf<(typeof tables)[number]>;

export const contentBindings: readonly ContentBinding[] = tables;

/**
 * Compares the value in Screens, not the property name that the tables use. An unknown screen
 * gives an empty list.
 */
export function bindingsOf(screenId: string): readonly ContentBinding[] {
  return contentBindings.filter((binding) => binding.screens.some((name) => Screens[name] === screenId));
}
