/*
 * Presets the shared header with a play icon whose press logs a click and then pushes the tutorial
 * onto the stack of componentId. Props of the caller are spread last and so replace these presets.
 */
import { Header, type HeaderProps } from '#app/design/chrome/Header';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';

/** The header of the pod tracker's pages, which leads to its films. */
export const PodHeader = ({ componentId, ...header }: HeaderProps & { componentId: string }) => (
  <Header
    transparentBackground
    leftIconPlay
    onPressLeft={() => {
      new AnalyticsHelper().logFirebaseEventClick('tutorial');
      pushStackScreen(componentId, Screens.PodTracker_Tutorial);
    }}
    {...header}
  />
);
