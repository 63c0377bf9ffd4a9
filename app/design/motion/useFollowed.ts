import { useState } from 'react';

/** State of the widget's own that takes over the host's value whenever that one changes, and only then. */
export function useFollowed<Value>(given: Value) {
  const [value, setValue] = useState(given);
  const [seen, setSeen] = useState(given);
  if (!Object.is(seen, given)) {
    setSeen(given);
    setValue(given);
  }
  return [value, setValue] as const;
}
