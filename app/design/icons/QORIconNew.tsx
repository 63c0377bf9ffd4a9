/*
 * Shows an icon in white from the first of three sources that knows the name: a solid picture for
 * an active icon, a half-tone drawing, then the plain glyph. getIconComponent covers the first two
 * and returns null otherwise, which is what lets QORIconNew fall back.
 */
import { colors } from '../tokens';
import { drawings } from './drawings';
import { QORIconGlyphs } from './glyphs';
import { IconDrawing, type IconPaths } from './IconDrawing';
import { QORIcon, type QORIconName } from './QORIcon';

type DrawingName = keyof typeof drawings;

export type QORIconNewName = QORIconName | DrawingName;

const HALF_TONE = 0.28;
const activeDrawings: Partial<Record<string, IconPaths>> = {
  lock: QORIconGlyphs.lock,
  unlock: QORIconGlyphs.unlock,
};

/** The drawing of a name, or nothing for the names that only have a glyph. */
export function getIconComponent(name: string, size: number, active?: boolean) {
  // Only lock and unlock change when active; another active name gets the same drawing as an
  // inactive one.
  const solid = active ? activeDrawings[name] : undefined;
  if (solid) return <IconDrawing paths={solid} size={size} color={colors.white} />;
  const paths = (drawings as Partial<Record<string, IconPaths>>)[name];
  return paths ? (
    <IconDrawing paths={paths} size={size} color={colors.white} fillOpacity={HALF_TONE} />
  ) : null;
}

type QORIconNewProps = { icon: QORIconNewName; size: number; active?: boolean };

export function QORIconNew({ icon, size, active }: QORIconNewProps) {
  return getIconComponent(icon, size, active) ?? <QORIcon name={icon as QORIconName} size={size} />;
}
