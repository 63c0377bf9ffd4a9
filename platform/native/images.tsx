/*
 * Shows pictures through the web component, but lets an address name a file of the phone. Such a
 * file is looked up in an effect, and again when the watcher reports it, and its uri then goes to
 * the web picture; other sources pass straight through. Size queries resolve file addresses the
 * same way, and the background variant lays the wrapped picture under its children.
 */
import { type ComponentType, useEffect, useRef, useState } from 'react';
import {
  type ImageBackgroundProps,
  type ImageProps,
  type ImageSourcePropType,
  View,
  Image as WebImage,
} from 'react-native-web';
import { files, isFileAddress, watchFile } from '../files';

type Size = { width: number; height: number };
type SizeCallback = (width: number, height: number) => void;
type PlainSource = ImageSourcePropType | string | undefined;

const Shown = WebImage as unknown as ComponentType<Omit<ImageProps, 'source'> & { source?: PlainSource }>;

function fileAddressOf(source: PlainSource): string | null {
  const address = typeof source === 'string' ? source : (source as { uri?: string } | undefined)?.uri;
  return address && isFileAddress(address) ? address : null;
}

/** A picture; one whose address names a file of the phone is shown from there. */
export function Image({ source, ...rest }: ImageProps) {
  const fileAddress = fileAddressOf(source);
  const [found, setFound] = useState<{ from: string; uri: string } | null>(null);
  // The lookup effect reruns only for a new address, so it reads the callbacks of the last render
  // from here.
  const latest = useRef(rest);
  useEffect(() => {
    latest.current = rest;
  });

  useEffect(() => {
    if (!fileAddress) return;
    let isGone = false;
    const look = async () => {
      const uri = await files.uri(fileAddress);
      // An answer that arrives after unmounting or a change of address is dropped.
      if (isGone) return;
      if (uri) {
        setFound({ from: fileAddress, uri });
        return;
      }
      latest.current.onError?.({ nativeEvent: { error: 'The picture is missing.' } } as never);
      latest.current.onLoadEnd?.();
    };
    void look();
    const stopWatching = watchFile(fileAddress, look);
    return () => {
      isGone = true;
      stopWatching();
    };
  }, [fileAddress]);

  if (!fileAddress) return <Shown {...rest} source={source} />;
  // Right after the address changes, `found` still holds the previous file; comparing `from` keeps
  // that picture from showing under the new address.
  return <Shown {...rest} source={found?.from === fileAddress ? { uri: found.uri } : undefined} />;
}

async function measure(address: string): Promise<Size> {
  const shown = isFileAddress(address) ? await files.uri(address) : address;
  if (!shown) throw new Error('The picture is missing.');
  return new Promise((resolve, reject) => {
    WebImage.getSize(shown, (width: number, height: number) => resolve({ width, height }), reject);
  });
}

Image.getSize = (address: string, onSize?: SizeCallback, onFailure?: (error: unknown) => void) => {
  const size = measure(address);
  // Without `onSize` the caller gets the size as a promise that may reject; with it, a failed
  // measurement goes to `onFailure` instead.
  if (!onSize) return size;
  return size.then(
    ({ width, height }) => onSize(width, height),
    (error) => onFailure?.(error),
  );
};
Image.prefetch = WebImage.prefetch;
Image.queryCache = WebImage.queryCache;
Image.resolveAssetSource = WebImage.resolveAssetSource;

export function ImageBackground({ children, style, imageStyle, source, ...rest }: ImageBackgroundProps) {
  const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
  return (
    <View style={style}>
      <Image {...rest} source={source} style={[fill, imageStyle]} />
      {children}
    </View>
  );
}
