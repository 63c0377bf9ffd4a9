/** Filled at start-up, for the screen that offers to start anew once the phone is back online. */
export const appStart = {
  again: async (): Promise<void> => {},
};
