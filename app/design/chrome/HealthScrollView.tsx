/*
 * Stacks a warning, a header and the page's content in one scroll view over the skin's background.
 * The warning reports its height once laid out, each scroll event is compared with that height,
 * and the result switches the dark layer behind the header. The sticky index counts children, so
 * the warning's wrapper is rendered even when empty: without it the header would no longer be
 * child 1 and the content would stick instead.
 */
import { type ReactNode, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import type { Market } from '#app/foundation/tenant';
import type { ImageSource } from '../images/imageFile';
import { colors } from '../tokens';
import { Header } from './Header';
import { HeaderHome } from './HeaderHome';
import { HealthWarning } from './HealthBands';
import { RectView } from './RectView';

type HealthScrollViewProps = {
  /** Shows the health warning above the header. */
  isWarning?: boolean;
  src?: ImageSource;
  dynamicTheme?: boolean;
  tenant?: Market | null;
  /**
   * Swaps the home header for a plain one with a title and a close button.
   */
  hideHomepageHeader?: boolean;
  title?: string | null;
  /**
   * Used only with the plain header. When missing, an empty handler stands in, because `Header`
   * draws no button without one.
   */
  onBack?: () => void;
  children?: ReactNode;
};

/** A page whose header sticks to the top and darkens once the warning above it has scrolled away. */
export function HealthScrollView({
  isWarning,
  src,
  dynamicTheme,
  tenant,
  hideHomepageHeader,
  title,
  onBack,
  children,
}: HealthScrollViewProps) {
  // Starts at 1, not 0, so that a page at rest without a warning is not taken as scrolled: 0 >= 1
  // is false.
  const [bandHeight, setBandHeight] = useState(1);
  const [isStuck, setIsStuck] = useState(false);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setBandHeight(nativeEvent.layout.height);
  // With a band of 160 the header darkens at an offset of 160, not at 159, and clears again on the
  // way back.
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setIsStuck(nativeEvent.contentOffset.y >= bandHeight);

  return (
    <RectView src={src} dynamicTheme={dynamicTheme} imageStyle={styles.background}>
      <ScrollView
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        nestedScrollEnabled
        stickyHeaderIndices={[1]}
        onScroll={follow}
        scrollEventThrottle={16}
      >
        <View>{isWarning && <HealthWarning onLayout={measure} />}</View>
        <View>
          <View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: isStuck ? 1 : 0 }]} />
          {hideHomepageHeader ? (
            <Header
              title={title ?? ' '}
              transparentBackground
              rightIconConfig={{ name: 'close' }}
              onPressRight={onBack ?? (() => undefined)}
            />
          ) : (
            <HeaderHome tenant={tenant} />
          )}
        </View>
        {children}
      </ScrollView>
    </RectView>
  );
}

const styles = StyleSheet.create({
  background: { bottom: -100, left: 0 },
  backdrop: { backgroundColor: colors.xoltBlack },
});
