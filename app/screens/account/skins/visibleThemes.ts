/*
 * Picks the skins to show and marks each as unlocked or not. Default skins and those without a
 * rule count as unlocked; a locked one stays only if it is marked visible when locked.
 */
import { isThemeAvailable } from '#app/content/skins/availability';
import { getUnlockedThemes } from '#app/content/skins/themeRecords';
import type { ThemeRecord } from '#app/foundation/theme';

export type VisibleTheme = ThemeRecord & { isUnlocked: boolean };

/** The skins that the user may see now, in the market's order. */
export async function findVisibleThemes(themes: readonly ThemeRecord[]): Promise<VisibleTheme[]> {
  // Read once, so all skins are judged by the same list.
  const unlocked = await getUnlockedThemes();
  return themes
    .filter(isThemeAvailable)
    .map((theme) => ({
      ...theme,
      isUnlocked: theme.default || !theme.ruleToUnlock?.length || unlocked.includes(theme.id),
    }))
    .filter(({ isUnlocked, visibleWhenLocked }) => isUnlocked || visibleWhenLocked);
}
