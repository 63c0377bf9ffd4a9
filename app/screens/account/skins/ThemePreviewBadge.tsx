import { useEffect, useState } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import { type ImageSource, imageFile } from '#app/design/images/imageFile';
import type { ThemeRecord } from '#app/foundation/theme';
import { files } from '#platform/files';

type ThemePreviewBadgeProps = {
  theme: Pick<ThemeRecord, 'id' | 'default' | 'lastAssetUpdate'>;
  style?: StyleProp<ImageStyle>;
};

const defaultIcon = imageFile('default-theme/skinIcon.webp');

/** A skin's round sign; nothing while the phone has no picture of it. */
export function ThemePreviewBadge({ theme, style }: ThemePreviewBadgeProps) {
  const { id, lastAssetUpdate } = theme;
  const [source, setSource] = useState<ImageSource>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new version brings a new picture under the same name.
  useEffect(() => {
    let isCurrent = true;
    const uri = buildThemeAssetPath(id, 'skinIcon.webp');
    files
      .exists(uri)
      .catch(() => false)
      .then((exists) => {
        if (isCurrent) setSource(exists ? { uri } : theme.default ? defaultIcon : undefined);
      });
    return () => {
      isCurrent = false;
    };
  }, [id, lastAssetUpdate]);

  return source ? <Image source={source} style={style} aria-hidden /> : null;
}
