import { appState, appStateControl } from './appState';
import { createEmitter } from './emitter';

const changes = createEmitter<[]>();
let open = false;

function set(value: boolean): void {
  if (value === open) return;
  open = value;
  // As on a phone, the app is in the background while the settings are in front.
  appStateControl.set(value ? 'background' : 'active');
  changes.emit();
}

/** Brings the phone's own settings page in front of the app. */
export const openSystemSettings = (): void => set(true);

export const systemSettingsControl = {
  isOpen: (): boolean => open,
  close: (): void => set(false),
  subscribe: changes.subscribe,
};

appState.subscribe((state) => {
  if (state === 'active') set(false);
});
