import { secureRecord } from './secureRecord';

const entry = secureRecord<{ password: string }>('@SignupPassword');

let password: string | undefined;
let isKnown = false;

/** The password of the sign-up in progress: in memory and, for a restart, in the secure store. */
export const signupPassword = {
  get: () => password,
  set(value: string) {
    if (isKnown && value === password) return;
    isKnown = true;
    password = value;
    void entry.set({ password: value });
  },
  clear() {
    isKnown = true;
    password = undefined;
    void entry.reset();
  },
  async restore() {
    const [stored] = await entry.get();
    if (!isKnown) password = stored?.password;
    isKnown = true;
  },
};
