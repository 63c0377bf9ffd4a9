import { uuid } from './crypto';
import { plainStore } from './plainStore';

export type PushMessage = {
  foreground: boolean;
  userInteraction: boolean;
  data: Record<string, unknown>;
  /** Only a tapped local notification has this. */
  userInfo?: Record<string, unknown>;
  title?: string;
  message?: string;
  finish(result: string): void;
};

type PushHandlers = { onRegister(token: string): void; onNotification(message: PushMessage): void };

const tokenKey = '@PhonePushToken';
let handlers: PushHandlers | null = null;
const waiting: PushMessage[] = [];

async function findOrMakeToken(): Promise<string> {
  const stored = await plainStore.getItem(tokenKey);
  if (stored) return stored;
  const made = uuid();
  await plainStore.setItem(tokenKey, made);
  return made;
}

export const push = {
  configure(given: PushHandlers): void {
    handlers = given;
    // The push service answers once the app has begun, as it does on any phone.
    setTimeout(() => findOrMakeToken().then(given.onRegister, () => undefined));
    for (const message of waiting.splice(0)) given.onNotification(message);
  },
};

export const pushControl = {
  /** A message that comes before the app listens is handed over once it does, as at a launch. */
  deliver(message: Partial<PushMessage>): void {
    const whole: PushMessage = {
      foreground: true,
      userInteraction: false,
      data: {},
      finish: () => undefined,
      ...message,
    };
    if (handlers) handlers.onNotification(whole);
    else waiting.push(whole);
  },
};
