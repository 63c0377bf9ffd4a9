import { createEmitter } from './emitter';

const links = createEmitter<[string]>();
// In a browser the page's own address carries what opened the app: "?link=..." or "?notification=CTA:...".
const opening = new URLSearchParams(globalThis.location?.search);
const cta = opening.get('notification');
let notification: Record<string, unknown> | null = cta ? { cta } : null;
let url = opening.get('link');

export const launch = {
  /** The address that opened the app, or null when it was opened by its icon. */
  initialUrl: async (): Promise<string | null> => url,
  onLink: (listener: (url: string) => void): (() => void) => links.subscribe(listener),
  initialNotification: async (): Promise<Record<string, unknown> | null> => notification,
};

export const launchControl = {
  openLink: (link: string): void => links.emit(link),
  setInitial(initial: { url?: string | null; notification?: Record<string, unknown> | null }): void {
    if (initial.url !== undefined) url = initial.url;
    if (initial.notification !== undefined) notification = initial.notification;
  },
};
