import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { SvgUri } from 'react-native-svg';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

type ButtonContentProps = {
  children?: ReactNode;
  loading?: boolean;
  iconUrl?: string;
  labelStyle?: StyleProp<TextStyle>;
  spinnerColor: string;
};

/** A label that gives way to a spinner while its button is at work. */
export function ButtonContent({ children, loading, iconUrl, labelStyle, spinnerColor }: ButtonContentProps) {
  return (
    <>
      {loading ? (
        <ActivityIndicator size="small" color={spinnerColor} aria-hidden />
      ) : (
        <Text style={[buttonStyles.label, labelStyle]}>{children}</Text>
      )}
      {iconUrl ? (
        <SvgUri uri={iconUrl} width={ScaledValue(18)} height={ScaledValue(18)} style={buttonStyles.icon} />
      ) : null}
    </>
  );
}

/** The name stays with the button while the spinner hides its label. */
export const buttonName = (children: ReactNode) => (typeof children === 'string' ? children : undefined);

export const buttonStyles = StyleSheet.create({
  box: {
    height: 50,
    borderRadius: ScaledValue(8),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(17),
    letterSpacing: ScaledValue(1),
    textAlign: 'center',
    textTransform: 'uppercase',
    color: colors.xoltBlack,
  },
  icon: { marginLeft: ScaledValue(5) },
});

/** Half an inch around the drawn box still counts as the button. */
export const BUTTON_HIT_SLOP = 10;

/** Readable, but far from the white of a label that can be pressed. */
export const DISABLED_LABEL = colors.grey;

export const DISABLED_COLORS = ['#383838', '#3f3f3f'] as const;
