/*
 * Draws one glyph in a given size and colour by looking its name up in a single table and handing
 * the paths to IconDrawing.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '../tokens';
import { QORIconGlyphs } from './glyphs';
import { IconDrawing, type IconPaths } from './IconDrawing';

export type QORIconName = keyof typeof QORIconGlyphs;

type QORIconProps = {
  name: QORIconName | 'offline';
  size: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * The loose key type makes a lookup possibly undefined, which QORIcon relies on; 'offline' borrows
 * the cloud-off paths.
 */
const glyphs: Partial<Record<string, IconPaths>> = { ...QORIconGlyphs, offline: QORIconGlyphs['cloud-off'] };

/** A name without a glyph draws nothing, since names may come from content. */
export function QORIcon({ name, size, color = colors.white, style }: QORIconProps) {
  const paths = glyphs[name];
  return paths ? <IconDrawing paths={paths} size={size} color={color} style={style} /> : null;
}
