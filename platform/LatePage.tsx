import { type ComponentType, type ReactNode, useEffect, useRef, useState } from 'react';
import type { Props } from './navigationTypes';
import { PhoneNote } from './PhoneNote';

type LatePageProps = {
  load: () => Promise<ComponentType<Props>>;
  /** Says nothing while it waits: for what lies over a screen that can be used without it. */
  isQuiet: boolean;
  children: (Component: ComponentType<Props>) => ReactNode;
};

/** Stands in for a screen whose code has not come in time, and gives way to it as soon as it does. */
export function LatePage({ load, isQuiet, children }: LatePageProps) {
  const [attempt, setAttempt] = useState(0);
  const isLoading = useRef(false);
  const [loaded, setLoaded] = useState<{ Component: ComponentType<Props> } | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt loads once.
  useEffect(() => {
    let isShown = true;
    isLoading.current = true;
    load().then(
      (Component) => isShown && setLoaded({ Component }),
      // The page says so already.
      () => {
        isLoading.current = false;
      },
    );
    return () => {
      isShown = false;
    };
  }, [attempt]);

  // The browser asks for the same file again only once the first request has failed, or in a new page.
  const retry = () => (isLoading.current ? location.reload() : setAttempt((count) => count + 1));

  if (loaded) return children(loaded.Component);
  if (isQuiet) return null;
  return (
    <PhoneNote
      title="This page has not arrived"
      message="The connection may be slow or interrupted."
      onRetry={retry}
    />
  );
}
