/**
 * Imitates periodic background work with an interval timer that hands the one configured listener
 * a fresh task id each time. The control can trigger the same run by hand, which gives null while
 * no listener is set.
 */
type TaskListener = (taskId: string) => void | Promise<void>;

const available = 2;
let timer: ReturnType<typeof setInterval> | undefined;
let listener: TaskListener | null = null;
let count = 0;

function run(): string | null {
  if (!listener) return null;
  count += 1;
  const taskId = `background-fetch-${count}`;
  void listener(taskId);
  return taskId;
}

export const backgroundFetch = {
  /** Runs while the page is open, never more often than the given minutes. */
  async configure(
    { minimumFetchInterval }: { minimumFetchInterval: number },
    onEvent: TaskListener,
    _onTimeout: TaskListener,
  ): Promise<number> {
    // Configuring again replaces the old timer, so two never run side by side.
    clearInterval(timer);
    listener = onEvent;
    // Minutes become milliseconds: 15 gives 900,000.
    timer = setInterval(run, minimumFetchInterval * 60_000);
    return available;
  },
  async stop(): Promise<boolean> {
    clearInterval(timer);
    listener = null;
    return true;
  },
  finish(_taskId: string): void {},
};

export const backgroundFetchControl = { run, isConfigured: (): boolean => listener !== null };
