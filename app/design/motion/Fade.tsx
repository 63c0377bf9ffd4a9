import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type FadeProps = { shown: boolean; duration?: number; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Keeps its content and what was typed there, but lets nobody reach it while it is not shown. */
export const Fade = ({ shown, duration = 300, style, children }: FadeProps) => (
  <View aria-hidden={!shown} style={[style, fading(shown, duration)]}>
    {children}
  </View>
);

const fading = (shown: boolean, duration: number) =>
  ({
    opacity: shown ? 1 : 0,
    visibility: shown ? 'visible' : 'hidden',
    transitionProperty: 'opacity, visibility',
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: 'linear',
  }) as ViewStyle;
