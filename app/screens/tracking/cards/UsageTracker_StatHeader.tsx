/*
 * Renders the title row of a card with a question mark button that unfolds an explanation below
 * it. Whether the explanation is open is kept in the header's own state, so each card opens and
 * closes by itself and starts closed when it is mounted anew. The question mark and the cross
 * inside the explanation run the same toggle, which first reports the press and then flips the
 * state.
 */
import { type ReactNode, useState } from 'react';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, touchSlop } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { capitals } from '../trackerLooks';

type StatHeaderProps = {
  /**
   * Shown only if altTitle is null or undefined. A caller that passes altTitle has to give it the
   * heading role itself, because the wrapper around it has none.
   */
  headerTitle?: string;
  /** In place of a plain title. */
  altTitle?: ReactNode;
  /**
   * Also the spoken name of the question mark button, so it is needed even while the explanation
   * is closed.
   */
  tipTitle: string;
  tipContent: string;
  /** Of the explanation. */
  style?: StyleProp<ViewStyle>;
  /**
   * Opening and closing are reported under separate names; a press whose name is missing or empty
   * is not reported.
   */
  analyticsTargetOpen?: string;
  analyticsTargetClose?: string;
};

/** The title of a card, with an explanation for those who ask. */
export function UsageTracker_StatHeader({
  headerTitle,
  altTitle,
  tipTitle,
  tipContent,
  style,
  analyticsTargetOpen,
  analyticsTargetClose,
}: StatHeaderProps) {
  const [isOpen, setIsOpen] = useState(false);
  const words = useSpokenWords();

  const toggleTip = () => {
    // The state still holds its value from before the press here: open means that this press
    // closes.
    const target = isOpen ? analyticsTargetClose : analyticsTargetOpen;
    if (target) new AnalyticsHelper().logFirebaseEventClick(target);
    setIsOpen(!isOpen);
  };

  // The title row and the explanation are siblings without a common wrapper, so the explanation
  // isn't narrowed by the row's side padding. The caller's style comes after the own one and can
  // override it. The picture is the first child and positioned absolutely, which puts it behind
  // the sign and the texts without taking up room.
  return (
    <>
      <View style={styles.row}>
        <View style={styles.title}>
          {altTitle ?? (
            <Text role="heading" aria-level={2} style={styles.plainTitle}>
              {headerTitle}
            </Text>
          )}
        </View>
        <TouchableOpacityEx
          onPress={toggleTip}
          aria-label={tipTitle}
          aria-expanded={isOpen}
          hitSlop={touchSlop(BUTTON)}
          style={styles.button}
        >
          <QORIcon name="question-mark" size={ScaledValue(15)} />
        </TouchableOpacityEx>
      </View>
      {isOpen && (
        <View aria-live="polite" style={[styles.tip, style]}>
          <Image
            source={ImageAssets.what_is_a_session_bkg}
            resizeMode="cover"
            style={[StyleSheet.absoluteFill, styles.picture]}
            aria-hidden
          />
          <View style={styles.sign}>
            <QORIcon name="usage" size={16} />
          </View>
          <View style={styles.texts}>
            <Text style={styles.tipTitle}>{tipTitle}</Text>
            <Text style={styles.tipContent}>{tipContent}</Text>
          </View>
          <TouchableOpacityEx
            onPress={toggleTip}
            aria-label={words.close}
            hitSlop={touchSlop(BUTTON)}
            style={styles.button}
          >
            <QORIcon name="close" size={ScaledValue(14)} />
          </TouchableOpacityEx>
        </View>
      )}
    </>
  );
}

/**
 * Gives the button its width, height and radius, and is what touchSlop works out the wider touch
 * area from. Change it here, not in the styles, so that these stay in step.
 */
const BUTTON = ScaledValue(27);

/**
 * The explanation needs its hidden overflow to cut off the picture where it would reach beyond the
 * edges.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: ScaledValue(67),
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: ScaledValue(25),
  },
  title: { flex: 1 },
  plainTitle: capitals(12),
  button: {
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  tip: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    columnGap: 12,
    paddingVertical: 15,
    paddingHorizontal: 18,
    backgroundColor: colors.darkMint,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%', opacity: 0.5 },
  sign: {
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.3)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, rowGap: 4 },
  tipTitle: { ...capitals(14), fontFamily: fontFamilies.MontserratExtraBold, letterSpacing: 0 },
  tipContent: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(17),
    color: colors.white,
  },
});
