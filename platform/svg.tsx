import type { SVGProps } from 'react';
import { unstable_createElement as createElement, type ImageProps } from 'react-native-web';
import { Image } from './native/images';

type ShapeProps = Omit<SVGProps<SVGElement>, 'style'>;

/** The browser draws these itself; what a phone's shapes share with it goes through as it is. */
const shape = (tag: string) => (props: ShapeProps) => createElement(tag, props);

export const Svg = shape('svg');
export const G = shape('g');
export const Path = shape('path');
export const Circle = shape('circle');
export const Ellipse = shape('ellipse');
export const Rect = shape('rect');
export const Line = shape('line');
export const Polygon = shape('polygon');
export const Polyline = shape('polyline');
export const Text = shape('text');
export const TSpan = shape('tspan');
export const Defs = shape('defs');
export const ClipPath = shape('clipPath');
export const Mask = shape('mask');
export const LinearGradient = shape('linearGradient');
export const RadialGradient = shape('radialGradient');
export const Stop = shape('stop');

type SvgUriProps = Omit<ImageProps, 'source'> & { uri: string | null; width: number; height: number };

/** A drawing from an address: as a picture, it can run nothing. */
export const SvgUri = ({ uri, width, height, style, ...rest }: SvgUriProps) => (
  <Image
    {...rest}
    source={uri ? { uri } : undefined}
    resizeMode="contain"
    style={[{ width, height }, style]}
  />
);
