export const LONGEST_NAME = 14;

export type NameFault = { error: 'empty' } | { error: 'wrong_format'; characters: string[] };

/** Devices send their name in plain ASCII, and "$" has a meaning of its own there. */
export function findNameFault(text: string): NameFault | null {
  const trimmed = text.trim();
  if (!trimmed) return { error: 'empty' };
  const characters = [...trimmed.replaceAll('\0', '').replace(/[\x20-\x23\x25-\x7d]/g, '')];
  return characters.length > 0 ? { error: 'wrong_format', characters } : null;
}
