import { useEffect, useState } from 'react';
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import { files } from '#platform/files';
import { useCurrentTheme } from '../useCurrentTheme';

/** Where the current skin keeps the file; null when it has none, undefined until the phone has looked. */
export function useSkinFile(name: string): string | null | undefined {
  const { id, lastAssetUpdate } = useCurrentTheme();
  const [found, setFound] = useState<string | null>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new version brings new files under the same names.
  useEffect(() => {
    let isCurrent = true;
    const path = buildThemeAssetPath(id, name);
    files
      .exists(path)
      .catch(() => false)
      .then((exists) => {
        if (isCurrent) setFound(exists ? path : null);
      });
    return () => {
      isCurrent = false;
    };
  }, [id, lastAssetUpdate, name]);

  return found;
}
