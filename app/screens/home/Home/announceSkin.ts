import { getThemesToAnnounce, setThemeAnnouncedThing } from '#app/content/skins/themeRecords';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

/** Shows the latest skin that this user has not heard of; the others count as announced too. */
export async function announceSkin(componentId: string): Promise<void> {
  const ids = await getThemesToAnnounce();
  if (ids.length === 0) return;
  new AnalyticsHelper().logFirebaseEventScreenView(Events.APPLICATION_THEME_RELEASED);
  await setThemeAnnouncedThing(ids);
  pushStackScreen(componentId, Screens.ThemeReleased, undefined, { themeId: ids[0] });
}
