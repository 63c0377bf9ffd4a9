/** Filled at start-up, for screens that go on where it would have. */
export const appStart = {
  again: async (): Promise<void> => {},
  /** What Home needs beside its own work, for a screen that stood between the start and Home. */
  resumeHome: async (): Promise<void> => {},
};
