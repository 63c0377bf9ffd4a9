/*
 * Lays out a bar of three columns over the theme's header gradient: a left button, a centre and a
 * right button. A side button exists only when its handler is given, yet its column stays, so the
 * centre does not shift. `Header` passes its whole props on to the button it picks, and each
 * button takes out what it needs. A button's spoken name is the caller's label if there is one,
 * otherwise a word found through the icon's name or, for the tutorial, its label.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { decodeCharacterReferences } from '#platform/characterReferences';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { ThemedGradient } from '../gradients/ThemedGradient';
import { PlayDrawing } from '../icons/PlayDrawing';
import { QORIcon, type QORIconName } from '../icons/QORIcon';
import { type SpokenWord, useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, touchSlop } from '../tokens';
import { useCurrentTheme } from '../useCurrentTheme';
import { BrandLogo } from './BrandLogo';

/**
 * Each missing field falls back by itself, so a caller can change the colour alone and keep the
 * button's usual icon and size.
 */
type IconConfig = { name?: QORIconName; color?: string; size?: number };

export type HeaderProps = {
  /**
   * The logo fills the centre when there is neither title nor children. A single space counts as a
   * title and so keeps the logo away without visible text.
   */
  title?: string | null;
  children?: ReactNode;
  /**
   * Without it the left column is empty, whatever the other left props say.
   */
  onPressLeft?: () => void;
  leftIconConfig?: IconConfig;
  /** A dot on the left button tells that something waits behind it. */
  leftIconIndicator?: boolean;
  /** The left button plays a tutorial. */
  leftIconPlay?: boolean;
  /**
   * An empty string leaves out the line below the drawing; null or undefined does not, and the
   * text element is still rendered.
   */
  tutorialLabel?: string | null;
  /**
   * Goes before the icon's spoken word, also before the one that tells of new notifications.
   */
  leftAccessibilityLabel?: string;
  onPressRight?: () => void;
  rightIconConfig?: IconConfig;
  rightAccessibilityLabel?: string;
  transparentBackground?: boolean;
  /** Lies over the screen's top edge. */
  isAbsolute?: boolean;
  /**
   * Applied before the floating style, so with `isAbsolute` the position, top, width and stacking
   * order cannot be changed from here.
   */
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  leftColStyle?: StyleProp<ViewStyle>;
  leftColInnerStyle?: StyleProp<ViewStyle>;
  rightColStyle?: StyleProp<ViewStyle>;
  rightColInnerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  tutorialTextStyle?: StyleProp<TextStyle>;
};

const LEFT_SIZE = 20;
/**
 * Widens the touch area above, below and to the right of the left button; towards the screen's
 * edge a fixed 10 is used instead.
 */
const LEFT_SLOP = touchSlop(ScaledValue(40), 5);
const DOT_SIZE = 7;

/**
 * The columns share the width 1 : 5 : 1 from a basis of zero, whatever they contain: a bar 350
 * wide gives 50, 250 and 50. The centre is `box-none`, so its empty area does not catch touches
 * itself while its children still can.
 */
export function Header(props: HeaderProps) {
  const { title, children, onPressLeft, onPressRight, transparentBackground, isAbsolute } = props;
  const { featureHeader } = useCurrentTheme();

  return (
    <ThemedGradient
      gradient={featureHeader}
      transparent={transparentBackground}
      style={[styles.box, props.style, isAbsolute && styles.floating]}
    >
      <View style={[styles.side, props.leftColStyle]}>
        {onPressLeft && (
          <View style={[styles.leftInner, props.leftColInnerStyle]}>
            {props.leftIconPlay ? <TutorialButton {...props} /> : <LeftButton {...props} />}
          </View>
        )}
      </View>
      <View style={[styles.center, props.contentStyle]}>
        {title ? (
          <Text role="heading" aria-level={1} style={[styles.title, props.titleStyle]}>
            {decodeCharacterReferences(title)}
          </Text>
        ) : null}
        {children}
        {!title && !children && <BrandLogo />}
      </View>
      <View style={[styles.side, props.rightColStyle]}>
        {onPressRight && (
          <View style={[styles.rightInner, props.rightColInnerStyle]}>
            <RightButton {...props} />
          </View>
        )}
      </View>
    </ThemedGradient>
  );
}

/**
 * The spoken name is picked in steps: the caller's label, then the decoded tutorial label, then
 * the general word. The second step uses `||`, so an empty label moves on to the general word and
 * the button is not left nameless.
 */
function TutorialButton({
  onPressLeft,
  tutorialLabel,
  tutorialTextStyle,
  leftAccessibilityLabel,
}: HeaderProps) {
  const words = useSpokenWords();
  const label = decodeCharacterReferences(tutorialLabel);
  return (
    <TouchableOpacityEx
      onPress={onPressLeft}
      hitSlop={10}
      style={styles.tutorial}
      aria-label={leftAccessibilityLabel ?? (label || words.tutorial)}
    >
      <View style={styles.play}>
        <PlayDrawing size={40} />
      </View>
      {tutorialLabel === '' ? null : <Text style={[styles.tutorialLabel, tutorialTextStyle]}>{label}</Text>}
    </TouchableOpacityEx>
  );
}

/**
 * The indicator does two jobs: it draws the dot and changes the spoken name, so the news is not
 * told by colour alone.
 */
function LeftButton({ onPressLeft, leftIconConfig, leftIconIndicator, leftAccessibilityLabel }: HeaderProps) {
  const { name = 'back', color = colors.white, size } = leftIconConfig ?? {};
  const spoken = useIconName(name, leftIconIndicator);
  return (
    <TouchableOpacityEx
      onPress={onPressLeft}
      hitSlop={{ top: LEFT_SLOP, bottom: LEFT_SLOP, left: 10, right: LEFT_SLOP }}
      style={styles.left}
      aria-label={leftAccessibilityLabel ?? spoken}
    >
      <QORIcon name={name} color={color} size={size ?? LEFT_SIZE} />
      {leftIconIndicator && <View style={[styles.dot, { left: size ?? LEFT_SIZE - ScaledValue(14) / 2 }]} />}
    </TouchableOpacityEx>
  );
}

/**
 * The pressable is exactly as large as its icon, so the slop of 20 on each side makes up the touch
 * area: a size of 18 reaches 58 across.
 */
function RightButton({ onPressRight, rightIconConfig, rightAccessibilityLabel }: HeaderProps) {
  const { name = 'close', color = colors.white, size = ScaledValue(18) } = rightIconConfig ?? {};
  const spoken = useIconName(name);
  return (
    <TouchableOpacityEx
      onPress={onPressRight}
      hitSlop={20}
      style={[styles.right, { width: size, height: size }]}
      aria-label={rightAccessibilityLabel ?? spoken}
    >
      <QORIcon name={name} color={color} size={size} />
    </TouchableOpacityEx>
  );
}

/**
 * Maps an icon's name to the key of a spoken word. An icon without an entry is announced by its
 * raw name, so a new header icon needs a line here or a label from the caller.
 */
const spokenIcons: Partial<Record<string, SpokenWord>> = {
  back: 'back',
  close: 'close',
  bell: 'notifications',
};

/**
 * The hook runs before the early return, because hooks must run in the same order on each render.
 * `bell` gives the word for notifications, or for new ones with `isNew`; `back` gives its own word
 * and ignores `isNew`.
 */
function useIconName(icon: string, isNew?: boolean) {
  const words = useSpokenWords();
  const word = spokenIcons[icon];
  if (!word) return icon;
  return words[word === 'notifications' && isNew ? 'newNotifications' : word];
}

const styles = StyleSheet.create({
  box: { height: 70, flexDirection: 'row' },
  floating: { position: 'absolute', top: 0, width: '100%', zIndex: 9 },
  side: { flex: 1, flexBasis: 0, justifyContent: 'center' },
  center: {
    flex: 5,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  leftInner: { justifyContent: 'center', alignItems: 'flex-start' },
  left: {
    width: ScaledValue(40),
    height: ScaledValue(40),
    marginLeft: ScaledValue(27),
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  dot: {
    position: 'absolute',
    top: 8,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: ScaledValue(10) / 2,
    backgroundColor: colors.mint,
  },
  tutorial: { alignItems: 'center', marginLeft: ScaledValue(19) },
  play: { width: 40, height: 40, left: 1 },
  tutorialLabel: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(10),
    lineHeight: ScaledLine(14),
    color: colors.lightGrey,
    textAlign: 'center',
  },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(21),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  rightInner: { height: '100%', justifyContent: 'center', alignItems: 'flex-end' },
  right: { marginRight: ScaledValue(27) },
});
