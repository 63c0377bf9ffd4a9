import { type RefObject, useRef } from 'react';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import { useFollowed } from '#app/design/motion/useFollowed';
import type { ResultPair } from '#app/foundation/resultPair';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';

type Level = number | boolean;

/** A setting that the device holds: shown as chosen at once, and as it was when the device did not take it. */
export function useSavedLevel<Value extends Level>(
  held: Value,
  fieldName: string,
  loader: RefObject<CustomLoaderHandle | null>,
  write: (value: Value) => Promise<ResultPair<unknown>>,
) {
  const [value, setValue] = useFollowed(held);
  const latest = useRef(held);
  latest.current = held;

  const save = async (chosen: Value) => {
    loader.current?.setLoading(true);
    new AnalyticsHelper().logFirebaseEventFormChanged(fieldName, chosen);
    setValue(chosen);
    const [, error] = await write(chosen);
    if (error) loader.current?.setError(true, () => setValue(latest.current));
    else loader.current?.setLoading(false);
  };
  return [value, save] as const;
}
