/*
 * Draws a banner above the tabs that slides between an open state and a low strip showing the
 * title. Taps and the ref handle share the same show and hide, and both work on one flag and one
 * timer. The flag moves the banner and fades its details, while the timer closes it after show.
 */
import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TouchableWithoutFeedbackEx } from '#app/design/buttons/TouchableOpacityEx';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { glide } from '#app/design/motion/motion';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies } from '#app/design/tokens';
import { TABS_HEIGHT } from '#app/navigation/tabIds';

export type AlertBannerHandle = { show: () => void; hide: () => void };

type AlertBannerProps = {
  titleLabel: string;
  descriptionLabel: string;
  bgGradients?: readonly [string, string];
  icon?: ReactNode;
  /** Stands under the description while the banner is open. */
  footerComponent?: ReactNode;
  /** The open banner's height. */
  customHeight?: number;
  ref?: Ref<AlertBannerHandle>;
};

/**
 * The part that stays visible when the banner is closed. A custom height must not be smaller, or
 * the shift worked out below turns negative.
 */
const CLOSED_HEIGHT = 40;
const OPEN_HEIGHT = 77;
const MOVE_MS = 500;
const OPEN_MS = 3000;
const BURGUNDY = ['#79162B', '#991F39'] as const;

/** A line above the tabs that opens for a few seconds when it has news, and whenever it is tapped. */
export function AlertBanner({
  titleLabel,
  descriptionLabel,
  bgGradients = BURGUNDY,
  icon = <QORIcon name="cloud-off" size={18} color="#ffffff59" />,
  footerComponent,
  customHeight = OPEN_HEIGHT,
  ref,
}: AlertBannerProps) {
  // Open from the start but with no timer running: it stays so until a tap or a call through the
  // ref.
  const [isOpen, setIsOpen] = useState(true);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Drops the pending close too, so that no old timer is left to act on a banner opened later.
  const hide = useCallback(() => {
    clearTimeout(closing.current);
    setIsOpen(false);
  }, []);
  // An earlier timer is cleared first, or it would cut the new showing short. The close comes 3500
  // ms after the call: 500 for the slide and 3000 to read. A tap on the closed banner gets the
  // same span.
  const show = useCallback(() => {
    clearTimeout(closing.current);
    setIsOpen(true);
    closing.current = setTimeout(() => setIsOpen(false), MOVE_MS + OPEN_MS);
  }, []);
  useImperativeHandle(ref, () => ({ show, hide }), [show, hide]);
  // Stops the timer on unmount, so that it does not set state on a banner that is gone.
  useEffect(() => () => clearTimeout(closing.current), []);

  // The distance the banner sinks when closed: 77 - 40 = 37 by default, 54 for a height of 94. The
  // box around it stands still and clips what sinks below its edge.
  const hidden = customHeight - CLOSED_HEIGHT;
  return (
    <View style={[styles.place, { height: customHeight }]}>
      <TouchableWithoutFeedbackEx
        onPress={isOpen ? hide : show}
        aria-expanded={isOpen}
        aria-label={titleLabel}
        style={[styles.banner, { transform: [{ translateY: isOpen ? 0 : hidden }] }]}
      >
        <LinearGradient colors={bgGradients} useAngle angle={90} style={styles.fill}>
          <View style={styles.icon}>{icon}</View>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.title}>
              {titleLabel}
            </Text>
            <View
              role="status"
              style={[styles.details, { opacity: isOpen ? 1 : 0 }, !isOpen && styles.untouched]}
            >
              <HTMLParser textStyle={styles.description}>{descriptionLabel}</HTMLParser>
              {footerComponent}
            </View>
          </View>
        </LinearGradient>
      </TouchableWithoutFeedbackEx>
    </View>
  );
}

/**
 * The box lets touches outside the banner through. The closed details are only transparent, so
 * untouched keeps a footer link in them from taking taps.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: TABS_HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'box-none',
    zIndex: 1,
  },
  banner: { flex: 1, ...glide('transform', MOVE_MS) },
  fill: { flex: 1, flexDirection: 'row', columnGap: 14, paddingHorizontal: 24, paddingTop: 11 },
  icon: { height: 18, justifyContent: 'center' },
  texts: { flex: 1 },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 13,
    lineHeight: 18,
    color: colors.white,
  },
  details: { marginTop: 4, ...glide('opacity', MOVE_MS) } as ViewStyle,
  untouched: { pointerEvents: 'none' },
  description: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 12,
    lineHeight: 17,
    color: colors.white,
  },
});
