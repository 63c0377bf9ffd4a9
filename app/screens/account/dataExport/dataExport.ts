import type { ResultPair } from '#app/foundation/resultPair';

/** Why there is no file: something failed, or there is nothing to export. */
type ExportError = 'SERVER' | 'DOWNLOAD';

export type ExportPhase =
  | { name: 'idle' }
  | { name: 'preparing' }
  | { name: 'ready'; downloadUrl: string }
  | { name: 'saving' }
  | { name: 'saved' }
  | { name: 'failed'; error: ExportError };

type StatusAnswer = { data?: { status?: string; downloadUrl?: string } };

export type ExportServices<Request> = {
  request(body: Request): Promise<ResultPair<{ data?: { requestId?: string; status?: string } }>>;
  askStatus(requestId: string): Promise<ResultPair<StatusAnswer>>;
  save(url: string, fileName: string, signal: AbortSignal): Promise<{ status: number }>;
};

const BETWEEN_QUESTIONS_MS = 5000;

/**
 * One personal data export after the other, from the request to the saved file. Each step has a run of its own: whatever
 * answers after its run has ended changes nothing.
 */
export function createDataExport<Request>(
  { request, askStatus, save }: ExportServices<Request>,
  onPhase: (phase: ExportPhase) => void,
) {
  let run = new AbortController();
  let timer: ReturnType<typeof setInterval> | undefined;

  const end = () => {
    clearInterval(timer);
    run.abort();
  };
  const begin = () => {
    end();
    run = new AbortController();
    return run.signal;
  };
  const settle = (phase: ExportPhase) => {
    end();
    onPhase(phase);
  };
  const failAs = (error: ExportError) => settle({ name: 'failed', error });

  const poll = async (requestId: string, current: AbortSignal) => {
    const [answer, error] = await askStatus(requestId);
    if (current.aborted) return;
    const { status, downloadUrl } = answer?.data ?? {};
    if (error || status === 'FAILED') failAs('SERVER');
    else if (status === 'EMPTY') failAs('DOWNLOAD');
    else if (status === 'COMPLETED') {
      if (downloadUrl) settle({ name: 'ready', downloadUrl });
      else failAs('SERVER');
    }
  };

  return {
    async start(body: Request): Promise<void> {
      const current = begin();
      onPhase({ name: 'preparing' });
      const [answer, error] = await request(body);
      if (current.aborted) return;
      const { requestId, status } = answer?.data ?? {};
      if (error || !requestId || status === 'FAILED') failAs('SERVER');
      else timer = setInterval(() => void poll(requestId, current), BETWEEN_QUESTIONS_MS);
    },

    async save(downloadUrl: string, fileName: string): Promise<void> {
      const current = begin();
      onPhase({ name: 'saving' });
      const { status } = await save(downloadUrl, fileName, current).catch(() => ({ status: 0 }));
      if (current.aborted) return;
      if (status === 200) settle({ name: 'saved' });
      else failAs('SERVER');
    },

    /** Forgets the export; nothing of it is heard any more. */
    reset: () => settle({ name: 'idle' }),
    /** The same for a screen that is gone. */
    end,
  };
}
