/*
 * Draws one notification card and runs its life: it slides in after a short delay, reports that it
 * was shown, and slides out again on its countdown, a tap or the close button. Each way out only
 * sets isLeaving; one effect then waits for the slide to end and calls onDismissed, upon which the
 * parent is expected to remove the card. Being aside moves the card out of sight and stops the
 * countdown, but keeps it mounted. Sticky cards have no countdown and outlast a tap.
 */
import { useEffect, useRef, useState } from 'react';
import {
  Image,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnceWithoutFeedback } from '#app/design/buttons/TouchableOnce';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { glide, QUADRATIC_IN_OUT } from '#app/design/motion/motion';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies } from '#app/design/tokens';
import type { InAppNotification, NotificationUserInfo } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { chooseLook } from './chooseLook';

/**
 * Serves both the slide and the wait before onShown or onDismissed; were the wait shorter, a card
 * could be removed while still in view.
 */
const SLIDE_MS = 300;
const PRESS_MS = 150;
const COUNTDOWN_MS = 10_000;

const nothingMore: NotificationUserInfo = {};

type NotificationBannerProps = InAppNotification & {
  /** Taken off the card's width. */
  margin: number;
  /**
   * Title and message are first tried as keys in here; with an empty object the card shows them as
   * they stand.
   */
  aemData: AemData;
  /** 1 while the card is the newest one. */
  startCountdown: 0 | 1;
  /** Out of sight for now, yet not gone. */
  isAside?: boolean;
  /**
   * Follows the entry and not the visibility, so it is also called for a card that is aside.
   */
  onShown?: (id: string, type?: string) => void;
  onDismissed?: (id: string) => void;
  /**
   * These four come last in their style lists and win over the card's own. A transform in
   * containerStyle would replace the slide, one in style the growing on press.
   */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  bodyTextStyle?: StyleProp<TextStyle>;
};

/** A card that drops in from the top, and leaves by its countdown, a tap or its close button. */
export function NotificationBanner({
  id,
  title,
  message,
  userInfo = nothingMore,
  margin,
  aemData,
  startCountdown,
  isAside = false,
  onShown,
  onDismissed,
  style,
  containerStyle,
  titleTextStyle,
  bodyTextStyle,
}: NotificationBannerProps) {
  const { height } = useWindowDimensions();
  const words = useSpokenWords();
  // The texts are drawn only once this is true, so the status or alert region is already there,
  // empty, when the words come in, and screen readers can announce them as a change.
  const [hasEntered, setHasEntered] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);
  const [isPressed, setIsPressed] = useState(false);
  const isSticky = userInfo.isSticky === true;
  const isNewest = startCountdown === 1;
  // Kept from the first render, since the entry timer is started only once.
  const delay = useRef(userInfo.delay ?? 1);
  // Holds the callbacks of the latest render, so a parent that passes new functions each time does
  // not restart the timers below.
  const reports = useRef({ shown: () => {}, dismissed: () => {} });
  reports.current = {
    shown: () => onShown?.(id, userInfo.type),
    dismissed: () => onDismissed?.(id),
  };

  useEffect(() => {
    const timer = setTimeout(() => setHasEntered(true), delay.current);
    return () => clearTimeout(timer);
  }, []);

  // Leaving within the 300 ms of the entry clears the pending "shown" timer, so such a card
  // reports only "dismissed".
  useEffect(() => {
    if (!hasEntered && !isLeaving) return;
    const timer = setTimeout(() => reports.current[isLeaving ? 'dismissed' : 'shown'](), SLIDE_MS);
    return () => clearTimeout(timer);
  }, [hasEntered, isLeaving]);

  // Starts from the full ten seconds whenever the card becomes the newest again or comes back from
  // aside; time spent before a newer card covered it does not count.
  useEffect(() => {
    if (!isNewest || isSticky || isAside) return;
    const timer = setTimeout(() => setIsLeaving(true), COUNTDOWN_MS);
    return () => clearTimeout(timer);
  }, [isNewest, isSticky, isAside]);

  const press = () => {
    if (!isSticky) setIsLeaving(true);
    // Runs the action after the press effect and, at 150 ms, before the 300 ms slide ends in a
    // dismissal. The timer is not tied to the component, so an unmount in between does not cancel
    // the action.
    setTimeout(() => {
      new AnalyticsHelper().logFirebaseEventClick('notification');
      (userInfo.onPress as ((id: string) => void) | undefined)?.(id);
    }, PRESS_MS);
  };

  const look = chooseLook(userInfo);
  // A whole window height upwards hides the card whatever padding the parent puts above it.
  const offset = hasEntered && !isLeaving && !isAside ? 0 : -height;
  // Only an edge of an older card peeps out: enough for a finger, too little for words or the keyboard.
  const tabIndex = isNewest && !isLeaving && !isAside ? 0 : -1;
  return (
    <View
      aria-hidden={isAside}
      style={[
        glide('transform', SLIDE_MS, QUADRATIC_IN_OUT),
        { marginHorizontal: margin / 2, transform: [{ translateY: offset }] },
        containerStyle,
      ]}
    >
      <View
        style={[
          styles.card,
          { backgroundColor: look.card, transform: [{ scale: isPressed ? 1 : 0.9 }] },
          glide('transform', PRESS_MS),
          style,
        ]}
      >
        {look.gradient && (
          <LinearGradient {...look.gradient} style={[StyleSheet.absoluteFill, styles.round]} />
        )}
        <View style={styles.picture} aria-hidden>
          <Image source={look.picture} style={styles.fill} resizeMode="contain" />
        </View>
        <View role={isSticky ? 'alert' : 'status'} style={styles.fill}>
          {hasEntered && (
            <TouchableOnceWithoutFeedback
              style={[styles.fill, styles.texts, glide('opacity', PRESS_MS), { opacity: isNewest ? 1 : 0 }]}
              tabIndex={tabIndex}
              onPressIn={() => setIsPressed(true)}
              onPressOut={() => setIsPressed(false)}
              onPress={press}
            >
              <Text numberOfLines={2} style={[styles.title, { color: look.title }, titleTextStyle]}>
                {getAemRawTextLabel(aemData[title as ContentKey], title)}
              </Text>
              <Text numberOfLines={3} style={[styles.body, { color: look.body }, bodyTextStyle]}>
                {getAemRawTextLabel(aemData[message as ContentKey], message)}
              </Text>
            </TouchableOnceWithoutFeedback>
          )}
        </View>
        <TouchableOpacityEx
          style={styles.close}
          hitSlop={20}
          tabIndex={tabIndex}
          aria-label={words.close}
          onPress={() => setIsLeaving(true)}
        >
          <View style={styles.closeDisc}>
            <QORIcon name="close" size={14} color={colors.white} />
          </View>
        </TouchableOpacityEx>
      </View>
    </View>
  );
}

/**
 * The picture has the height of the card, and the texts keep its width plus 4 free on the right,
 * so a change here moves all of them together.
 */
const CARD_HEIGHT = 83;
const PICTURE_WIDTH = 100;

const styles = StyleSheet.create({
  card: {
    height: CARD_HEIGHT,
    borderRadius: 8,
    boxShadow: '0 4px 14px rgba(0, 0, 0, 0.35)',
  },
  round: { borderRadius: 8 },
  fill: { flex: 1 },
  picture: {
    position: 'absolute',
    right: 0,
    width: PICTURE_WIDTH,
    height: CARD_HEIGHT,
    padding: 10,
  },
  texts: { justifyContent: 'center', rowGap: 2, paddingLeft: 16, paddingRight: PICTURE_WIDTH + 4 },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 14,
    letterSpacing: 1.2,
    textTransform: 'uppercase',
  },
  body: { fontFamily: fontFamilies.MontserratRegular, fontSize: 12, lineHeight: 14 },
  close: { position: 'absolute', top: 7, right: 7, width: 28, height: 28 },
  closeDisc: {
    flex: 1,
    margin: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: 'rgba(29, 29, 27, 0.6)',
  },
});
