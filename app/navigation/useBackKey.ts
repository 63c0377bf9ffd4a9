import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';
import { useNavigationAppear } from '#platform/navigation';

/** Asks the screen about the phone's back key while it is in front; true means that the press is dealt with. */
export function useBackKey(componentId: string, onBack: () => boolean): void {
  const latest = useRef(onBack);
  const listening = useRef<{ remove(): void } | null>(null);
  useEffect(() => {
    latest.current = onBack;
  });

  const stop = () => {
    listening.current?.remove();
    listening.current = null;
  };
  useNavigationAppear(componentId, {
    onAppear: () => {
      stop();
      listening.current = BackHandler.addEventListener('hardwareBackPress', () => latest.current());
    },
    onDisappear: stop,
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the end of the screen matters here.
  useEffect(() => stop, []);
}
