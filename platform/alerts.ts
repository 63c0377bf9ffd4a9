import { createEmitter } from './emitter';
import { inPhoneLanguage } from './phoneWords';

export type AlertButton = {
  text?: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};
export type AlertOptions = {
  cancelable?: boolean;
  onDismiss?: () => void;
  /** One button below the other, however short they are. */
  isStacked?: boolean;
};
export type SystemAlert = {
  id: number;
  title: string;
  message: string;
  buttons: AlertButton[];
  options: AlertOptions;
};

const changes = createEmitter<[]>();
let alerts: SystemAlert[] = [];
let count = 0;
let screens = 0;

function close(alert: SystemAlert): boolean {
  if (!alerts.includes(alert)) return false;
  alerts = alerts.filter((other) => other !== alert);
  changes.emit();
  return true;
}

export const systemAlerts = {
  /** The newest alert lies in front; the others wait behind it. */
  show(title: string, message?: string, buttons?: AlertButton[], options: AlertOptions = {}): void {
    count += 1;
    const shownButtons = buttons?.length ? buttons : [{ text: 'OK' }];
    alerts = [...alerts, { id: count, title, message: message ?? '', buttons: shownButtons, options }];
    changes.emit();
  },
  /** A question of the phone itself; true when it is allowed. With no screen on, nobody can object. */
  ask(question: string, allow: string, refuse: string): Promise<boolean> {
    if (screens === 0) return Promise.resolve(true);
    return new Promise((resolve) => {
      systemAlerts.show(inPhoneLanguage(question), '', [
        { text: inPhoneLanguage(refuse), style: 'cancel', onPress: () => resolve(false) },
        { text: inPhoneLanguage(allow), onPress: () => resolve(true) },
      ]);
    });
  },
};

export const alertsControl = {
  /** The alert in front, or null. */
  current: (): SystemAlert | null => alerts.at(-1) ?? null,
  subscribe: changes.subscribe,
  /** Presses a button of the alert in front. */
  press(text: string): void {
    const alert = alertsControl.current();
    const button = alert?.buttons.find((candidate) => candidate.text === text);
    if (!alert || !button) throw new Error(`No alert with a button "${text}" is shown.`);
    alertsControl.pressButton(alert, button);
  },
  /** An alert answers once, however often it is pressed. */
  pressButton(alert: SystemAlert, button: AlertButton): void {
    if (close(alert)) button.onPress?.();
  },
  /** The back key or a press outside closes only an alert that allows it. */
  cancel(alert: SystemAlert): void {
    if (alert.options.cancelable && close(alert)) alert.options.onDismiss?.();
  },
  /** Whether anybody can see an alert; told by the screen itself. */
  isScreenOn: (): boolean => screens > 0,
  switchScreenOn(): () => void {
    screens += 1;
    return () => {
      screens -= 1;
    };
  },
  clear(): void {
    alerts = [];
    changes.emit();
  },
};
