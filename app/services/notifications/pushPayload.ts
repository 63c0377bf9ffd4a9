import type { NotificationUserInfo } from '#app/foundation/store/records';

export type PushData = {
  cta?: string | null;
  category?: string;
  type?: string;
  event_action?: string;
  event_category?: string;
  element_id?: string;
  property_type?: string;
  property_data?: string;
  webview_url?: string;
  link?: string;
  /** "true" when the page behind the address wants to know who opens it. */
  webview_restricted?: string;
  webview_title?: string;
  deviceAddress?: string;
  /** The device's place in the list, where a message from outside has no address. */
  deviceIndex?: number | string;
  cta_action?: string;
  [field: string]: unknown;
};

export type PushPayload = {
  title?: string;
  message?: string;
  /** True when the message came while the app was in use, false or absent when the user opened it. */
  foreground?: boolean;
  userInfo?: NotificationUserInfo;
  data?: PushData | null;
};
