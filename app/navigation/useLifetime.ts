import { useEffect, useState } from 'react';

/** Ends with the screen, so that what was begun there changes nothing once the user has left. */
export function useLifetime(): AbortSignal {
  const [controller] = useState(() => new AbortController());
  useEffect(() => () => controller.abort(), [controller]);
  return controller.signal;
}
