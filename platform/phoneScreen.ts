import { createEmitter } from './emitter';

/** The element that is the phone's screen on the page; index.html places it. */
export const phoneScreenId = 'phone';

export type ScreenSize = { width: number; height: number };

// Also the size of a page without a phone, such as a gallery of widgets.
const usualSize: ScreenSize = { width: 390, height: 844 };
const changes = createEmitter<[ScreenSize]>();
let last: ScreenSize | null = null;

export const findPhoneScreen = (): HTMLElement | null =>
  globalThis.document?.getElementById(phoneScreenId) ?? null;

function measure(): ScreenSize {
  const element = findPhoneScreen();
  if (!element?.clientWidth || !element.clientHeight) return usualSize;
  return { width: element.clientWidth, height: element.clientHeight };
}

export function getScreenSize(): ScreenSize {
  last ??= measure();
  return last;
}

export const subscribeToScreenSize = changes.subscribe;

globalThis.window?.addEventListener?.('resize', () => {
  const size = measure();
  if (size.width === last?.width && size.height === last.height) return;
  last = size;
  changes.emit(size);
});
