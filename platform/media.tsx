/*
 * Shows a film in a bare video element and lets it play only while it is not paused, is in sight
 * and reduced motion is not asked for. The source becomes an address string; a file address is
 * first looked up through `files`, and no video element exists until that yields something to
 * show. Playing and watching for visibility therefore both depend on the shown address. Where
 * stillness is preferred, a single frame is chosen once the metadata has loaded.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { files, isFileAddress } from './files';
import { prefersStillness } from './motion';

export type VideoProgress = { currentTime: number; seekableDuration: number; playableDuration: number };
export type VideoProps = {
  source: { uri: string } | number | string;
  style?: StyleProp<ViewStyle>;
  paused?: boolean;
  muted?: boolean;
  repeat?: boolean;
  resizeMode?: 'cover' | 'contain' | 'stretch';
  accessibilityLabel?: string;
  onLoad?: (data: { duration: number }) => void;
  onProgress?: (progress: VideoProgress) => void;
  onEnd?: () => void;
  onError?: (error: unknown) => void;
};

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill' } as const;
/**
 * The end of the last range, or 0 while there is none, since `end` throws for an index that
 * doesn't exist.
 */
const endOf = (ranges: TimeRanges) => (ranges.length > 0 ? ranges.end(ranges.length - 1) : 0);

/**
 * Gives null while a file is being looked up and when it isn't found; other addresses pass through
 * unchanged from the first render.
 */
function useShownAddress(address: string, onMissing: () => void): string | null {
  const [shown, setShown] = useState<string | null>(isFileAddress(address) ? null : address);
  // The callback is a new function on each render. Kept in a ref, it can be called in its latest
  // form without being a dependency that would start the lookup again.
  const latest = useRef(onMissing);
  latest.current = onMissing;
  useEffect(() => {
    if (!isFileAddress(address)) {
      setShown(address);
      return;
    }
    // Set on cleanup, so that a late answer for an earlier address neither replaces the present
    // one nor reports a missing film after unmounting.
    let isGone = false;
    void files.uri(address).then((found) => {
      if (isGone) return;
      setShown(found);
      if (!found) latest.current();
    });
    return () => {
      isGone = true;
    };
  }, [address]);
  return shown;
}

/** Whether the film is on a screen that is drawn. */
function useInSight(player: RefObject<HTMLVideoElement | null>, shown: string | null): boolean {
  // True until the observer says otherwise, so the film may also play where there is no
  // IntersectionObserver.
  const [isInSight, setIsInSight] = useState(true);
  useEffect(() => {
    // The element exists only once there is an address, which is why `shown` is among the
    // dependencies.
    if (!shown || !player.current || !globalThis.IntersectionObserver) return;
    const observer = new IntersectionObserver((entries) =>
      setIsInSight(entries.at(-1)?.isIntersecting !== false),
    );
    observer.observe(player.current);
    return () => observer.disconnect();
  }, [player, shown]);
  return isInSight;
}

/** A film without controls; one that is missing or damaged leaves its place empty and reports an error. */
export function Video({
  source,
  style,
  paused = false,
  muted = false,
  repeat = false,
  resizeMode = 'contain',
  accessibilityLabel,
  onLoad,
  onProgress,
  onEnd,
  onError,
}: VideoProps) {
  const player = useRef<HTMLVideoElement>(null);
  const address = String(typeof source === 'object' ? source.uri : source);
  const shown = useShownAddress(address, () => onError?.(new Error('The film is missing.')));
  const isInSight = useInSight(player, shown);

  useEffect(() => {
    const element = player.current;
    if (!element || !shown) return;
    if (paused || !isInSight || prefersStillness()) {
      element.pause();
      return;
    }
    // Refused when the page was not touched yet or the element has gone; the first picture stands then.
    element.play()?.catch(() => undefined);
  }, [paused, isInSight, shown]);

  /** One telling picture in place of the film, which then counts as played. */
  function showStill(film: HTMLVideoElement) {
    // A looping film of 8 seconds stands at second 4, any other at its last moment. A loop has no
    // end, so `onEnd` is left out for it.
    film.currentTime = repeat ? film.duration / 2 : film.duration;
    if (!repeat) onEnd?.();
  }

  return (
    <View style={style}>
      {shown ? (
        <video
          ref={player}
          src={shown}
          className="phone-video"
          style={{ objectFit: fits[resizeMode] }}
          muted={muted}
          loop={repeat}
          playsInline
          aria-label={accessibilityLabel}
          aria-hidden={!accessibilityLabel}
          onLoadedMetadata={({ currentTarget }) => {
            // Comes before the still, so that the caller learns the duration before `onEnd` can
            // follow from `showStill`.
            onLoad?.({ duration: currentTarget.duration });
            if (!paused && prefersStillness()) showStill(currentTarget);
          }}
          onTimeUpdate={({ currentTarget }) =>
            onProgress?.({
              currentTime: currentTarget.currentTime,
              seekableDuration: endOf(currentTarget.seekable),
              playableDuration: endOf(currentTarget.buffered),
            })
          }
          onEnded={onEnd}
          onError={({ currentTarget }) => onError?.(currentTarget.error)}
        />
      ) : null}
    </View>
  );
}
