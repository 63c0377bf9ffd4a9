export type BackListener = () => boolean | null | undefined;
type Registration = { listener: BackListener };

let registrations: Registration[] = [];
let systemRegistrations: Registration[] = [];
let fallback: () => boolean = () => false;

const newestTakes = (list: Registration[]) => [...list].reverse().some(({ listener }) => listener() === true);

export const backKey = {
  /** The newest listener is asked first; the first one that answers true has dealt with the press. */
  addListener(listener: BackListener): { remove(): void } {
    const registration = { listener };
    registrations = [...registrations, registration];
    return {
      remove: () => {
        registrations = registrations.filter((other) => other !== registration);
      },
    };
  },
  /** For what the phone itself draws over the app, which is asked before any screen. */
  addSystemListener(listener: BackListener): () => void {
    const registration = { listener };
    systemRegistrations = [...systemRegistrations, registration];
    return () => {
      systemRegistrations = systemRegistrations.filter((other) => other !== registration);
    };
  },
  /** What happens when no listener takes the press: the navigation goes back. */
  setFallback(goBack: () => boolean): void {
    fallback = goBack;
  },
  /** Returns an operation that removes every listener registered up to now. */
  markForRelease(): () => void {
    const old = new Set(registrations);
    return () => {
      registrations = registrations.filter((registration) => !old.has(registration));
    };
  },
  /** True when somebody took the press; false means that the app would be left. */
  press: (): boolean => newestTakes(systemRegistrations) || newestTakes(registrations) || fallback(),
};
