/**
 * Remembers the latest screen name and the one before it, so going back reaches one step.
 */
let lastScreen = '';
let prevScreen = '';

export const LastScreenHolder = {
  set(screen: string) {
    prevScreen = lastScreen;
    lastScreen = screen;
  },
  get: () => lastScreen,
  resetToPrevious() {
    lastScreen = prevScreen;
  },
};
