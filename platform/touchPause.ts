import { createEmitter } from './emitter';

/** What came into view less than this before cannot have been meant by a touch. */
const PAUSE_MS = 400;

const changes = createEmitter<[]>();
let timer: ReturnType<typeof setTimeout> | undefined;

function end(): void {
  timer = undefined;
  changes.emit();
}

/**
 * Keeps touches away from what has just come into view, so that the second half of a double press does nothing
 * there. The navigation does this for screens, windows and alerts; a screen that replaces its own content by a
 * press, as from one question to the next, begins a pause itself.
 */
export const touchPause = {
  begin(): void {
    clearTimeout(timer);
    timer = setTimeout(end, PAUSE_MS);
    changes.emit();
  },
  isOn: (): boolean => timer !== undefined,
  subscribe: changes.subscribe,
};
