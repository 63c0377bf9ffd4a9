/*
 * Draws an icon and a text in a rounded box whose look follows from the prompt's type. The content
 * is built once and then wrapped twice: in a gradient if the look has one, and in a touchable or a
 * plain view, depending on onPress. Error and Warning have gradients, while Info and Alert are
 * transparent and show what lies behind them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import type { GradientSettings } from '../gradients/gradientImage';
import { LinearGradient } from '../gradients/LinearGradient';
import { QORIcon, type QORIconName } from '../icons/QORIcon';
import { HTMLParser } from '../texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

export const PromptTypes = { Error: 'Error', Info: 'Info', Warning: 'Warning', Alert: 'Alert' } as const;
type PromptType = keyof typeof PromptTypes;

type InfoPromptProps = {
  children?: ReactNode;
  type?: PromptType;
  infoIcon?: QORIconName;
  /** Off for texts that are not markup. */
  useHTML?: boolean | null;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  textWrapperStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/**
 * `background` is set on the box itself; the gradient, where there is one, is drawn inside it.
 */
type Look = { background: string; gradient?: GradientSettings };

const looks: Record<PromptType, Look> = {
  Error: {
    background: colors.oldBrick,
    gradient: { colors: ['#79162B', '#991F39'], locations: [0.12, 0.91], useAngle: true, angle: 93 },
  },
  Warning: {
    background: colors.darkGrey,
    gradient: { colors: ['#595959', '#6B6B6B'], locations: [0.12, 0.92], useAngle: true, angle: 92 },
  },
  Info: { background: 'transparent' },
  Alert: { background: 'transparent' },
};

/** A word to the user below a field or a form. */
export function InfoPrompt({
  children,
  type = PromptTypes.Warning,
  infoIcon = 'info-circle',
  useHTML,
  onPress,
  style,
  contentStyle,
  textWrapperStyle,
  textStyle,
}: InfoPromptProps) {
  // May be undefined at run time for a type that is not in the table; the box then keeps the dark
  // grey of its base style, unless `style` sets another colour.
  const look: Look | undefined = looks[type];
  // Only `false` turns markup off; null and undefined leave it on. Children that are not a single
  // string, such as an array of nodes, go into a plain Text.
  const isMarkup = useHTML !== false && typeof children === 'string';
  const content = (
    <View style={[styles.content, contentStyle]}>
      <View style={styles.icon}>
        <QORIcon
          name={type === PromptTypes.Alert ? 'alert-circle' : infoIcon}
          size={ScaledValue(15.6)}
          color={colors.white}
        />
      </View>
      <View style={[styles.textWrapper, textWrapperStyle]}>
        {isMarkup ? (
          <HTMLParser id="info_prompt" textStyle={[styles.text, textStyle]} boldTextStyle={styles.bold}>
            {children}
          </HTMLParser>
        ) : (
          <Text style={[styles.text, textStyle]}>{children}</Text>
        )}
      </View>
    </View>
  );

  // Order matters: the look's background comes after `style` and wins over a colour set there.
  // `filled` comes last to take the padding off, so that the gradient reaches the edges and pads
  // the content itself.
  const box = [
    styles.box,
    style,
    look && { backgroundColor: look.background },
    look?.gradient && styles.filled,
  ];
  const inside = look?.gradient ? (
    <LinearGradient {...look.gradient} style={styles.gradient}>
      {content}
    </LinearGradient>
  ) : (
    content
  );
  if (onPress) {
    return (
      <TouchableOpacityEx onPress={() => onPress()} style={box}>
        {inside}
      </TouchableOpacityEx>
    );
  }
  return (
    <View role={type === PromptTypes.Error ? 'alert' : undefined} style={box}>
      {inside}
    </View>
  );
}

/**
 * Box and gradient use the same padding and radius, so by default the content sits in the same
 * place with or without a gradient.
 */
const styles = StyleSheet.create({
  box: { padding: ScaledValue(10), backgroundColor: colors.darkGrey, borderRadius: ScaledValue(8) },
  filled: { padding: 0, paddingHorizontal: 0, paddingVertical: 0 },
  gradient: { width: '100%', padding: ScaledValue(10), borderRadius: ScaledValue(8) },
  content: { flexDirection: 'row', paddingRight: ScaledValue(10) },
  icon: { paddingLeft: ScaledValue(1) },
  textWrapper: { flexShrink: 1, paddingHorizontal: ScaledValue(10) },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.white,
  },
  bold: { fontWeight: 'bold' },
});
