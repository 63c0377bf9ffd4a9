import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Defs, Rect, Stop, Svg, LinearGradient as SvgLinearGradient } from 'react-native-svg';
import { colors as palette } from '../tokens';
import { type GradientSettings, gradientLine } from './gradientImage';

type RingProps = {
  gradient: GradientSettings;
  width: number;
  radius: number;
  /** Distance of the line's middle from the edge of the box. */
  inset?: number;
};

/** A gradient line along the edge of its parent; touches pass through. */
function GradientRing({ gradient, width, radius, inset = width / 2 }: RingProps) {
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [id] = useState(() => `grad-${Math.random().toString(36).slice(2, 11).padEnd(9, '0')}`);
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize({ width: layout.width, height: layout.height });
  const { from, to } = gradientLine(gradient, size);
  const { colors = [], locations } = gradient;

  return (
    <View style={[StyleSheet.absoluteFill, styles.untouched]} onLayout={measure}>
      {size.width > 0 && size.height > 0 && (
        <Svg width={size.width} height={size.height} aria-hidden>
          <Defs>
            <SvgLinearGradient
              id={id}
              gradientUnits="userSpaceOnUse"
              x1={from.x}
              y1={from.y}
              x2={to.x}
              y2={to.y}
            >
              {colors.map((color, index) => (
                <Stop
                  // biome-ignore lint/suspicious/noArrayIndexKey: stops have no identity but their place.
                  key={index}
                  offset={locations?.[index] ?? index / Math.max(1, colors.length - 1)}
                  stopColor={color}
                />
              ))}
            </SvgLinearGradient>
          </Defs>
          <Rect
            x={inset}
            y={inset}
            width={Math.max(0, size.width - 2 * inset)}
            height={Math.max(0, size.height - 2 * inset)}
            rx={Math.max(0, radius)}
            ry={Math.max(0, radius)}
            fill="none"
            stroke={`url(#${id})`}
            strokeWidth={width}
          />
        </Svg>
      )}
    </View>
  );
}

type GradientBorderProps = {
  gradientProps: GradientSettings;
  borderWidth: number;
  borderRadius: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A gradient ring of any width around its content. */
export function GradientBorder({
  gradientProps,
  borderWidth,
  borderRadius,
  style,
  children,
}: GradientBorderProps) {
  return (
    <View style={style}>
      {children}
      <GradientRing gradient={gradientProps} width={borderWidth} radius={borderRadius - borderWidth / 2} />
    </View>
  );
}

type GradientBorderBtnProps = {
  colors?: readonly string[];
  gradientPercentages?: readonly number[];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const GREY_OUTLINE: GradientSettings = { colors: [palette.darkGrey, palette.darkGrey], locations: [0, 1] };

/** The outline of a button; colours and stops that do not fit each other give a grey one. */
export function GradientBorderBtn({ colors, gradientPercentages, style, children }: GradientBorderBtnProps) {
  const fits = (colors?.length ?? 0) > 1 && colors?.length === gradientPercentages?.length;
  return (
    <View style={style}>
      {children}
      <GradientRing
        gradient={fits ? { colors, locations: gradientPercentages } : GREY_OUTLINE}
        width={2}
        radius={8}
        inset={1}
      />
    </View>
  );
}

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
