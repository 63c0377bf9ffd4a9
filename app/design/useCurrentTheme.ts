import { useAppSelector } from '#app/foundation/store/store';
import type { ThemeRecord } from '#app/foundation/theme';

export const useCurrentTheme = (): ThemeRecord => useAppSelector((state) => state.theme.currentTheme);
