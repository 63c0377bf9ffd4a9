import { createEmitter } from './emitter';

export type PhoneSwitch<Value> = {
  get(): Value;
  set(value: Value): void;
  subscribe(listener: (value: Value) => void): () => void;
};

const prefix = 'phone.';

function readRemembered<Value>(name: string, initial: Value): Value {
  try {
    const text = globalThis.localStorage?.getItem(prefix + name);
    return text ? (JSON.parse(text) as Value) : initial;
  } catch {
    // A page that may not remember anything still has a working phone.
    return initial;
  }
}

function remember(name: string, value: unknown): void {
  try {
    globalThis.localStorage?.setItem(prefix + name, JSON.stringify(value));
  } catch {
    // As above.
  }
}

/** Brings the switches back to how a new phone has them, once the page is opened again. */
export function forgetPhoneSwitches(except: readonly string[]): void {
  const kept = except.map((name) => prefix + name);
  for (const key of Object.keys(localStorage)) {
    if (key.startsWith(prefix) && !kept.includes(key)) localStorage.removeItem(key);
  }
}

/** One state of the phone itself (Bluetooth on, network on, ...): like the real one, it outlives the page. */
export function createPhoneSwitch<Value>(name: string, initial: Value): PhoneSwitch<Value> {
  const changes = createEmitter<[Value]>();
  let current = readRemembered(name, initial);
  return {
    get: () => current,
    set(value) {
      if (Object.is(value, current)) return;
      current = value;
      remember(name, value);
      changes.emit(value);
    },
    subscribe: changes.subscribe,
  };
}
