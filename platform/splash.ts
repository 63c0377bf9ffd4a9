export const splash = {
  /** Takes the launch picture away; a second call does nothing. */
  hide(): void {
    globalThis.document?.getElementById('splash')?.remove();
  },
};
