import type { ResultPair } from '#app/foundation/resultPair';
import { ValidationErrors } from '#app/services/analytics/events';

const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;

export type EmailVerdict = { isValid?: boolean; isNew?: boolean; loading: boolean };

export const isAccepted = ({ isValid, isNew, loading }: EmailVerdict) =>
  isValid === true && isNew === true && !loading;

type Surroundings = {
  checkEmail(email: string): Promise<ResultPair<{ exists?: boolean }>>;
  reportError(error: string): void;
  showFailure(): void;
  onVerdict(verdict: EmailVerdict): void;
};

/** Tests the form of an address and asks the backend whether it has an account. Only the newest text counts. */
export function createEmailCheck({ checkEmail, reportError, showFailure, onVerdict }: Surroundings) {
  let verdict: EmailVerdict = { loading: false };
  let newest: { text: string; isDecided: Promise<void>; hasFailed: boolean } | null = null;

  const conclude = (part: EmailVerdict) => {
    verdict = { ...verdict, ...part };
    onVerdict(verdict);
  };

  async function lookUp(email: string, isNewest: () => boolean, fail: () => void) {
    const [answer, error] = await checkEmail(email);
    if (error || answer?.exists) reportError(ValidationErrors.ALREADY_USED);
    if (!isNewest()) return;
    if (error) {
      fail();
      conclude({ loading: false });
      showFailure();
      return;
    }
    conclude({ loading: false, isValid: true, isNew: !answer?.exists });
  }

  function check(text: string): Promise<void> {
    const run = { text, isDecided: Promise.resolve(), hasFailed: false };
    newest = run;
    const email = text.trim();
    if (!EMAIL.test(email)) {
      reportError(ValidationErrors.WRONG_FORMAT);
      conclude({ loading: false, isValid: false });
      return run.isDecided;
    }
    // Its form is right, whatever the backend will say.
    conclude({ loading: true, isValid: verdict.isValid || undefined });
    run.isDecided = lookUp(
      email,
      () => newest === run,
      () => {
        run.hasFailed = true;
      },
    );
    return run.isDecided;
  }

  return {
    /** Nothing is said about an address that is still being typed for the first time. */
    follow(text: string) {
      if (newest) void check(text);
    },
    /** Completes with the verdict on this text, asked for once unless the look-up failed; none when it has changed. */
    async decide(text: string): Promise<EmailVerdict> {
      await (newest?.text === text && !newest.hasFailed ? newest.isDecided : check(text));
      return newest?.text === text ? verdict : { loading: false };
    },
  };
}
