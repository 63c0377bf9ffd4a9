import { useEffect, useRef, useState } from 'react';
import {
  Image,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { ScaledValue } from '#app/design/tokens';
import { type CarouselItem, pictureOf, tagOf, wordsOf } from './carouselItems';
import { ExpandableDots } from './ExpandableDots';

type CarouselImageProps = {
  aemAssetsBaseUrl?: string;
  items: readonly CarouselItem[];
  onItemPress: (item: CarouselItem) => void;
  /** Told when the carousel has come to rest at another item. */
  onItemChange: (item: CarouselItem | undefined, index: number) => void;
};

const MARGIN = ScaledValue(27);
const GAP = ScaledValue(15);
const SETTLE_MS = 120;

/** A row of pictures that comes to rest at one of them; all are as high as the first. */
export function CarouselImage({
  aemAssetsBaseUrl = '',
  items,
  onItemPress,
  onItemChange,
}: CarouselImageProps) {
  const width = useWindowDimensions().width - 2 * MARGIN;
  const [index, setIndex] = useState(0);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const ratio = useRatio(items.length > 0 ? `${aemAssetsBaseUrl}${pictureOf(items[0]) ?? ''}` : null);
  useEffect(() => () => clearTimeout(settling.current), []);
  if (!ratio) return null;
  const size = { width, height: width * ratio };

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const place = Math.round(nativeEvent.contentOffset.x / (width + GAP));
    clearTimeout(settling.current);
    settling.current = setTimeout(() => {
      if (place === index) return;
      setIndex(place);
      onItemChange(items[place], place);
    }, SETTLE_MS);
  };

  return (
    <View>
      <ScrollView
        horizontal
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        onScroll={follow}
        scrollEventThrottle={16}
        style={styles.scroller}
        contentContainerStyle={styles.row}
      >
        {items.map((item, place) => {
          const picture = pictureOf(item);
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: the feed gives its items no identity.
            <View key={place} style={[size, styles.stop]}>
              {picture && (
                <TouchableOnce
                  onPress={() => onItemPress(item)}
                  aria-label={wordsOf(item) ?? tagOf(item) ?? undefined}
                  style={styles.card}
                >
                  <LoadingPicture uri={`${aemAssetsBaseUrl}${picture}`} size={size} />
                </TouchableOnce>
              )}
            </View>
          );
        })}
      </ScrollView>
      {items.length > 1 && <ExpandableDots length={items.length} index={index} style={styles.dots} />}
    </View>
  );
}

/** Height by width; nothing for a picture that cannot be had. */
function useRatio(address: string | null): number | undefined {
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    if (!address) return;
    let isCurrent = true;
    Image.getSize(
      address,
      (width, height) => isCurrent && setRatio(height / width),
      () => undefined,
    );
    return () => {
      isCurrent = false;
    };
  }, [address]);
  return ratio;
}

function LoadingPicture({ uri, size }: { uri: string; size: { width: number; height: number } }) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <>
      <Image source={{ uri }} resizeMode="cover" style={size} onLoadEnd={() => setIsLoaded(true)} />
      {!isLoaded && <SkeletonPlaceholder {...size} style={StyleSheet.absoluteFill} />}
    </>
  );
}

const styles = StyleSheet.create({
  scroller: { scrollSnapType: 'x mandatory', scrollPaddingLeft: MARGIN } as ViewStyle,
  row: { paddingHorizontal: MARGIN, columnGap: GAP },
  stop: { scrollSnapAlign: 'start' } as ViewStyle,
  card: { flex: 1, borderRadius: ScaledValue(5), overflow: 'hidden' },
  dots: { marginTop: ScaledValue(14), marginLeft: MARGIN },
});
