import type { AppStateStatus } from 'react-native-web';
import { type AlertButton, type AlertOptions, systemAlerts } from '../alerts';
import { appState, appStateControl } from '../appState';
import { type BackListener, backKey } from '../backKey';
import { canOpenExternal, openExternal } from '../externalLinks';
import { beginInteraction, runAfterInteractions } from '../interactions';
import { launch } from '../launch';
import { permissions } from '../permissions';

export const Alert = {
  alert: (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void =>
    systemAlerts.show(title, message, buttons, options),
};

export const BackHandler = {
  addEventListener: (_event: 'hardwareBackPress', listener: BackListener) => backKey.addListener(listener),
  /** The phone shows its home screen, from which the app can be opened again. */
  exitApp: (): void => appStateControl.set('background'),
};

export const AppState = {
  get currentState(): AppStateStatus {
    return appState.current();
  },
  isAvailable: true,
  addEventListener(event: string, listener: (state: AppStateStatus) => void) {
    return { remove: event === 'change' ? appState.subscribe(listener) : () => undefined };
  },
};

export const Linking = {
  openURL: openExternal,
  canOpenURL: canOpenExternal,
  openSettings: async (): Promise<void> => permissions.openAppSettings(),
  getInitialURL: launch.initialUrl,
  addEventListener: (_event: 'url', listener: (event: { url: string }) => void) => ({
    remove: launch.onLink((url) => listener({ url })),
  }),
};

const endByHandle = new Map<number, () => void>();
let handles = 0;

export const InteractionManager = {
  runAfterInteractions(task?: (() => unknown) | { gen?: () => unknown; run?: () => unknown }) {
    let finish: () => void = () => undefined;
    const done = new Promise<void>((resolve) => {
      finish = resolve;
    });
    const run = typeof task === 'function' ? task : (task?.run ?? task?.gen);
    const { cancel } = runAfterInteractions(() => {
      run?.();
      finish();
    });
    // biome-ignore lint/suspicious/noThenProperty: React Native's handle can be waited for.
    return { then: done.then.bind(done), done: done.then.bind(done), cancel };
  },
  createInteractionHandle(): number {
    handles += 1;
    endByHandle.set(handles, beginInteraction());
    return handles;
  },
  clearInteractionHandle(handle: number): void {
    endByHandle.get(handle)?.();
    endByHandle.delete(handle);
  },
};

/** There are no native modules in a browser; libraries that ask find none. */
export const TurboModuleRegistry = {
  get: (_name: string): null => null,
  getEnforcing: (_name: string): Record<string, never> => ({}),
};

/** Libraries name the native views behind their components with this; none of them is ever drawn here. */
export const codegenNativeComponent = (name: string): string => name;
