import { colors, ERROR_LINE } from '#app/design/tokens';

const UNKNOWN = -1;

/** What the battery badge shows for a level; null stands for a device out of reach. */
export function batteryLook(level: number | null | undefined, skinColor: string = colors.mint) {
  if (level === null || level === undefined || level === UNKNOWN) {
    return { color: colors.darkGrey, text: '--', share: 0 };
  }
  const urgent = level <= 10 ? ERROR_LINE : colors.warmYellow;
  return { color: level > 30 ? skinColor : urgent, text: String(level), share: Math.min(level, 100) / 100 };
}
