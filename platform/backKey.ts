export type BackListener = () => boolean | null | undefined;
type Registration = { listener: BackListener };

/** Who is asked first: what the phone itself draws over the app, then open sheets, then screens. */
const levels = ['system', 'sheet', 'screen'] as const;
type Level = (typeof levels)[number];

const registrations: Record<Level, Registration[]> = { system: [], sheet: [], screen: [] };
let fallback: () => boolean = () => false;

function register(level: Level, listener: BackListener): () => void {
  const registration = { listener };
  registrations[level] = [...registrations[level], registration];
  return () => {
    registrations[level] = registrations[level].filter((other) => other !== registration);
  };
}

const newestTakes = (level: Level) =>
  [...registrations[level]].reverse().some(({ listener }) => listener() === true);

export const backKey = {
  /** The newest listener is asked first; the first one that answers true has dealt with the press. */
  addListener: (listener: BackListener): { remove(): void } => ({ remove: register('screen', listener) }),
  /** For a sheet inside a screen: it is asked before the screens, whichever of them came last. */
  addSheetListener: (listener: BackListener): (() => void) => register('sheet', listener),
  /** For what the phone itself draws over the app. */
  addSystemListener: (listener: BackListener): (() => void) => register('system', listener),
  /** What happens when no listener takes the press: the navigation goes back. */
  setFallback(goBack: () => boolean): void {
    fallback = goBack;
  },
  /** Returns an operation that removes every listener of a screen registered up to now. */
  markForRelease(): () => void {
    const old = new Set(registrations.screen);
    return () => {
      registrations.screen = registrations.screen.filter((registration) => !old.has(registration));
    };
  },
  /** True when somebody took the press; false means that the app would be left. */
  press: (): boolean => levels.some(newestTakes) || fallback(),
};
