export type LoggedRequest = {
  at: string;
  method: string;
  path: string;
  /** 0 for a request that got no answer. */
  status: number;
  milliseconds: number;
  /** The property that a command wrote. */
  property?: string;
};

const MOST_ENTRIES = 1000;

// Long pieces are tokens and ids that open something; they stay out of the log, as do queries and bodies.
const withoutSecrets = (path: string) => path.replace(/[^/]{40,}/g, '…');

export function createRequestLog() {
  let entries: LoggedRequest[] = [];
  return {
    add(entry: LoggedRequest) {
      entries.push({ ...entry, path: withoutSecrets(entry.path) });
      if (entries.length > MOST_ENTRIES) entries = entries.slice(-MOST_ENTRIES / 2);
    },
    entries: () => entries,
    clear() {
      entries = [];
    },
  };
}

export type RequestLog = ReturnType<typeof createRequestLog>;
