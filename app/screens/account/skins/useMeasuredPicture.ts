import { useEffect, useState } from 'react';
import { Image } from 'react-native';

/** With its height divided by its width. */
type MeasuredPicture = { uri: string; ratio: number };

const measure = (uri: string) =>
  new Promise<MeasuredPicture>((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ uri, ratio: height / width }), reject);
  });

/** The picture, or the other one while the phone lacks it; null for neither, undefined until it has looked. */
export function useMeasuredPicture(
  wanted: string,
  otherwise?: string,
  version?: string,
): MeasuredPicture | null | undefined {
  const [picture, setPicture] = useState<MeasuredPicture | null>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new version brings a new picture under the same name.
  useEffect(() => {
    let isCurrent = true;
    measure(wanted)
      .catch(() => (otherwise ? measure(otherwise) : null))
      .catch(() => null)
      .then((found) => {
        if (isCurrent) setPicture(found);
      });
    return () => {
      isCurrent = false;
    };
  }, [wanted, otherwise, version]);
  return picture;
}
