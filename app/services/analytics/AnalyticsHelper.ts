/*
 * Reports what happens on the screens to the analytics SDK, as far as market and user allow it.
 * The short reporting methods put together a name and parameters and pass them through `send` to
 * `logFirebase`, which adds facts about user and device, checks permission and calls the SDK. The
 * last screen shown is shared through `LastScreenHolder`: a screen view sets it, and later events
 * read it. Reporting through `send` is not awaited, and a failure on the way drops the event
 * without a word.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import type { DeviceRecord } from '#app/foundation/store/records';
import { SupportedServices } from '#app/foundation/supportedServices';
import { getUser } from '#app/foundation/userSession';
import { analyticsSdk, consentSdk } from '#platform/sdks';
import { analyticsScreenNames } from './analyticsScreenNames';

type ParamValue = string | number | boolean;
/** Entries without a value are left out of the event. */
export type AnalyticsParams = Record<string, ParamValue | null | undefined>;

/**
 * Values in `user_properties` replace computed ones of the same name.
 */
export type AnalyticsEvent = {
  event: { event_name?: string; event_params?: AnalyticsParams };
  user_properties?: Record<string, string>;
};

export type AnalyticsOptions = { sandbox?: boolean; debug?: boolean };

const PERFORMANCE_COOKIES = 'C0002';
const CONSENT_GIVEN = 1;

export class AnalyticsHelper {
  private readonly sandbox: boolean;

  constructor({ sandbox = false }: AnalyticsOptions = {}) {
    this.sandbox = sandbox;
  }

  /** Reports the view of a screen that has just appeared, when it is one of those that report it. */
  logEvent(componentName: string, _passProps?: unknown): void {
    // Screens without an entry in the table are not reported, and the last screen name stays as it
    // was.
    const screenName = analyticsScreenNames[componentName];
    if (screenName) this.logFirebaseEventScreenView(screenName);
  }

  logFirebaseEventScreenView(screen_name: string): void {
    // Set before sending, so that an event reported right after this call already carries the new
    // screen.
    LastScreenHolder.set(screen_name);
    this.send('screen_view', { screen_name });
  }

  logFirebaseEventClick(target: string): void {
    this.send('click', { target, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventValidationError(field_name: string, error: string): void {
    this.send('validation_error', { field_name, error, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventFormChanged(field_name: string | undefined, value?: ParamValue | null): void {
    // Turned into text so that `false` and 0 arrive as "false" and "0"; null becomes undefined,
    // and `withoutGaps` then removes the field.
    const field_value = value === undefined || value === null ? undefined : String(value);
    this.send('form_changed', { screen_name: LastScreenHolder.get(), field_name, field_value });
  }

  logCustomEvent(event_name: string, params: AnalyticsParams = {}): void {
    // The caller's parameters come last, so a `screen_name` among them replaces the remembered
    // one.
    this.send(event_name, { screen_name: LastScreenHolder.get(), ...params });
  }

  logFirebaseEventTutorial(tutorial_name: string, step: ParamValue): void {
    this.send('video_tutorial', { tutorial_name, step, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventOptin(target: string): void {
    this.send('opt_in', { target, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventOptout(target: string): void {
    this.send('opt_out', { target, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventFirmwareUpdate(step: string, version?: string | null, error?: ParamValue | null): void {
    this.send('firmware_update', { step, version, screen_name: LastScreenHolder.get(), error });
  }

  logFirebaseEventPermissionRequest(name: string, result: 'granted' | 'denied'): void {
    this.send('permission_request', { name, result, screen_name: LastScreenHolder.get() });
  }

  logFirebaseEventPairedDevicesCounter(devices: readonly DeviceRecord[]): void {
    this.send('paired_devices_counter', preparePairedDevicesCounter(devices));
  }

  /**
   * Resolves in the failure case too, so callers cannot tell from it whether the event was sent.
   */
  async logFirebase({ event, user_properties }: AnalyticsEvent, deviceAddress?: string): Promise<void> {
    try {
      const [[user], [config]] = await Promise.all([getUser(), getAppConfig()]);
      if (!config?.tenant) return;
      // Loaded on demand, once a tenant is known; later events get the module that is already
      // loaded.
      const { buildUserProperties, deviceProps } = await import('./eventProperties');
      // Device facts are spread last and win over parameters of the same name. Gaps are removed
      // after the merge, so a missing device fact leaves no empty entry.
      const params = withoutGaps({ ...event.event_params, ...deviceProps(user, deviceAddress) });
      const userProperties = { ...buildUserProperties(user, config), ...user_properties };
      // In sandbox mode the event is fully built but stops here, before consent is asked for.
      if (this.sandbox || !(await mayReport(config.tenant.supported_services ?? []))) return;
      // `buildUserProperties` sets no such entry, so the user id is set in the SDK just for events
      // that bring their own.
      const { user_identifier } = userProperties;
      await Promise.all([
        user_identifier && analyticsSdk.setUserId(user_identifier),
        analyticsSdk.setUserProperties(userProperties),
        analyticsSdk.logEvent(event.event_name ?? '', params),
      ]);
    } catch {
      // A lost event must never disturb the screen that reported it.
    }
  }

  private send(event_name: string, event_params: AnalyticsParams): void {
    // The parameters, with the screen name in them, were evaluated by the caller before this
    // asynchronous work starts, so a later change of screen does not alter them.
    void this.logFirebase({ event: { event_name, event_params } });
  }
}

export function preparePairedDevicesCounter(devices: readonly DeviceRecord[]): Record<string, number> {
  // Devices without a type count in the total alone: types A, A and none give total 3 and A 2.
  const counter: Record<string, number> = { total: devices.length };
  for (const { type } of devices) {
    if (type) counter[type] = (counter[type] ?? 0) + 1;
  }
  return counter;
}

/**
 * The market's switch-off comes first and beats any consent. Consent matters just where the market
 * lists the cookie service; elsewhere the answer is yes.
 */
async function mayReport(services: readonly string[]): Promise<boolean> {
  if (services.includes(SupportedServices.ANALYTICS_GOOGLE_DISABLED)) return false;
  if (!services.includes('ONE_TRUST_COOKIE')) return true;
  return (await consentSdk.status(PERFORMANCE_COOKIES)) === CONSENT_GIVEN;
}

function withoutGaps(params: AnalyticsParams): Record<string, ParamValue> {
  // Compares with null and undefined instead of testing for truth, so 0, false and empty text stay
  // in the event.
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return Object.fromEntries(given) as Record<string, ParamValue>;
}

export const logClick = (target: string) => new AnalyticsHelper().logFirebaseEventClick(target);
