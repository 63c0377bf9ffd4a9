/*
 * Simulates the app's third-party kits in memory: many calls are only written to a common record,
 * and the answers come from module variables. The control object at the end plays the outside
 * world, setting consent and survey answers and sending deep links and marketing messages.
 * Clearing the record leaves those variables as they are. Nothing here is stored, so a reload of
 * the page starts afresh.
 */
import { createEmitter } from './emitter';

export type SdkName =
  'consent' | 'survey' | 'deepLink' | 'monitoring' | 'analytics' | 'performance' | 'marketing' | 'review';
export type SdkRecord = { sdk: SdkName; call: string; args: unknown[] };

/**
 * The most entries kept; one more makes the record drop its older part.
 */
const longestRecord = 2000;
let records: SdkRecord[] = [];

function record(sdk: SdkName, call: string, ...args: unknown[]): void {
  records.push({ sdk, call, args });
  // Entry 2001 cuts the list to the latest 1000. Cutting by half, not by one, means that the copy
  // is made once in 1001 calls instead of at each call.
  if (records.length > longestRecord) records = records.slice(-longestRecord / 2);
}

export const sdkRecords = {
  // Filtering gives a new array, so a list taken earlier does not grow or empty with the record;
  // the entries themselves are shared.
  entries: (sdk?: SdkName): SdkRecord[] => records.filter((entry) => !sdk || entry.sdk === sdk),
  clear(): void {
    records = [];
  },
};

const consentByCategory = new Map<string, number>();
let surveyPassing = true;
let surveyResults: Record<string, { passed: boolean }> = {};
/**
 * Holds a single listener, unlike the marketing notifications, which go through an emitter.
 */
let deepLinkListener: ((event: DeepLinkEvent) => void) | null = null;

export type DeepLinkEvent = { error: unknown; params?: Record<string, unknown>; uri?: string };

export const consentSdk = {
  async start(host: string, domainKey: string, language: string, params: object, showBanner: boolean) {
    record('consent', 'start', host, domainKey, language, params, showBanner);
    return { status: true };
  },
  /** 1 = given, 0 = refused, -1 = not asked yet. */
  async status(category: string): Promise<number> {
    // A category that was never set counts as given. The `??` lets a set 0 through, where `||`
    // would turn a refusal into consent.
    return consentByCategory.get(category) ?? 1;
  },
  showPreferences(): void {
    record('consent', 'showPreferences');
  },
};

export const surveySdk = {
  async initialize(brandId: string, projectId: string, externalReference: string) {
    record('survey', 'initialize', brandId, projectId, externalReference);
    // Passing here and the results of evaluate are set separately, so a survey can initialize well
    // and still evaluate to nothing.
    return { passed: surveyPassing };
  },
  async evaluate(): Promise<Record<string, { passed: boolean }>> {
    record('survey', 'evaluate');
    return surveyResults;
  },
  async display(): Promise<boolean> {
    record('survey', 'display');
    return true;
  },
  setText: (key: string, value: string): void => record('survey', 'setText', key, value),
  setNumber: (key: string, value: number): void => record('survey', 'setNumber', key, value),
  // Takes no value, so the record shows just the key.
  setDateTime: (key: string): void => record('survey', 'setDateTime', key),
};

export const reviewSdk = {
  /** The phone itself decides whether its user is asked. */
  request: (): void => record('review', 'request'),
};

export const deepLinkSdk = {
  subscribe(listener: (event: DeepLinkEvent) => void): () => void {
    // A second subscriber replaces the first.
    deepLinkListener = listener;
    return () => {
      // The check keeps a late unsubscribe of a replaced listener from silencing the one that took
      // its place.
      if (deepLinkListener === listener) deepLinkListener = null;
    };
  },
};

export const monitoringSdk = {
  // The record tells only whether a token was given, never the token, so that it can be displayed
  // without revealing it.
  start: (token: string, configuration: object): void =>
    record('monitoring', 'start', token ? '(set)' : '', configuration),
  metric: (name: string, category: string, value: number): void =>
    record('monitoring', 'metric', name, category, value),
  attribute: (name: string, value: string | number | boolean): void =>
    record('monitoring', 'attribute', name, value),
  // The text form keeps name and message but no stack: new TypeError('x') is recorded as
  // 'TypeError: x'.
  noticeError: (error: unknown): void => record('monitoring', 'noticeError', String(error)),
  crash: (message: string): void => record('monitoring', 'crash', message),
};

export const analyticsSdk = {
  // These calls are async although they finish at once, so callers can await them or chain on
  // them.
  logEvent: async (name: string, params?: object): Promise<void> =>
    record('analytics', 'logEvent', name, params),
  logScreenView: async (params: object): Promise<void> => record('analytics', 'logScreenView', params),
  setUserId: async (id: string | null): Promise<void> => record('analytics', 'setUserId', id),
  setUserProperties: async (properties: object): Promise<void> =>
    record('analytics', 'setUserProperties', properties),
  setEnabled: async (on: boolean): Promise<void> => record('analytics', 'setEnabled', on),
};

export type PerformanceTrace = {
  putMetric(name: string, value: number): void;
  putAttribute(name: string, value: string): void;
  stop(): Promise<void>;
};

export const performanceSdk = {
  // The trace has no state of its own beyond its name.
  async startTrace(name: string): Promise<PerformanceTrace> {
    record('performance', 'startTrace', name);
    return {
      // The trace's name goes first so that traces running at the same time can be told apart:
      // putMetric('size', 5) on 'load' records 'load', 'size', 5.
      putMetric: (metric, value) => record('performance', 'putMetric', name, metric, value),
      putAttribute: (attribute, value) => record('performance', 'putAttribute', name, attribute, value),
      stop: async () => record('performance', 'stop', name),
    };
  },
};

let contactKey: string | null = null;
let pushEnabled = false;
let storedTexts: Record<string, string> = {};
const marketingNotifications = createEmitter<[string]>();

export const marketingSdk = {
  // The access token and the sender are accepted but left out of the record.
  async init(applicationId: string, _accessToken: string, _sender: string | null, serverUrl: string) {
    record('marketing', 'init', applicationId, serverUrl);
  },
  // Null until a key has been set; reading it leaves no entry in the record.
  getContactKey: async (): Promise<string | null> => contactKey,
  async setContactKey(key: string): Promise<void> {
    contactKey = key;
    record('marketing', 'setContactKey', key);
  },
  requestSystemToken: async (): Promise<void> => record('marketing', 'requestSystemToken'),
  setLogging: async (on: boolean): Promise<void> => record('marketing', 'setLogging', on),
  logState: async (): Promise<void> => record('marketing', 'logState'),
  isPushEnabled: async (): Promise<boolean> => pushEnabled,
  async enablePush(): Promise<void> {
    pushEnabled = true;
    record('marketing', 'enablePush');
  },
  async disablePush(): Promise<void> {
    pushEnabled = false;
    record('marketing', 'disablePush');
  },
  /** A text that the push module kept for the app, such as the message under "notification". */
  getString: async (key: string, otherwise: string): Promise<string> => storedTexts[key] ?? otherwise,
  // Drops only the stored texts; the contact key and the push switch keep their values.
  async clearAll(): Promise<void> {
    storedTexts = {};
  },
  /** The listener gets one message as a JSON text. */
  onNotificationReceived: (listener: (text: string) => void): (() => void) =>
    marketingNotifications.subscribe(listener),
};

export const sdkControl = {
  setConsent(category: string, value: number): void {
    consentByCategory.set(category, value);
  },
  // Leaving out the results empties them: setSurvey(true) also removes what an earlier call had
  // set.
  setSurvey(passing: boolean, results: Record<string, { passed: boolean }> = {}): void {
    surveyPassing = passing;
    surveyResults = results;
  },
  // An event without a listener is dropped, not kept for a later one, so the app has to subscribe
  // first.
  openDeepLink: (event: DeepLinkEvent): void => deepLinkListener?.(event),
  /** The message's JSON text, as it comes to a running app. */
  sendMarketingMessage: (text: string): void => marketingNotifications.emit(text),
  // The text waits until getString asks for 'notification'. Listeners are not told, and a second
  // message overwrites the first.
  storeMarketingMessage(text: string): void {
    storedTexts.notification = text;
  },
};
