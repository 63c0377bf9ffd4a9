import type { AppConfig } from '#app/foundation/appConfig';
import type { ResultPair } from '#app/foundation/resultPair';
import type { DocumentScanResult } from '#app/services/backend/ageVerification';

export const POLL_MS = 10_000;

type Services = {
  getAppConfig: () => Promise<ResultPair<AppConfig>>;
  getYotiSessionResult: (sessionId: string) => Promise<ResultPair<DocumentScanResult>>;
};

type Reports = { onResult: (result: DocumentScanResult) => void; onFailure: (error: unknown) => void };

/** Asks for the result of the stored scan until it is there or a request fails; tells of one end only. */
export function createResultPolling(services: Services, { onResult, onFailure }: Reports) {
  let timer: ReturnType<typeof setInterval> | undefined;

  const stop = () => {
    clearInterval(timer);
    timer = undefined;
  };

  async function askForResult(): Promise<ResultPair<DocumentScanResult>> {
    const [config, error] = await services.getAppConfig();
    if (error) return [null, error];
    return services.getYotiSessionResult(config?.sessionId ?? '');
  }

  async function tick() {
    const own = timer;
    const [result, error] = await askForResult();
    // A request may take longer than the next one needs to bring the end.
    if (timer !== own) return;
    if (error) {
      stop();
      onFailure(error);
    } else if (Array.isArray(result?.checks)) {
      stop();
      onResult(result);
    }
  }

  return {
    start() {
      timer ??= setInterval(tick, POLL_MS);
    },
    stop,
  };
}
