import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';

type LeavingOptions = {
  componentId: string;
  isModal?: boolean;
  /** One of the home tabs has nowhere to go; only the tab in front answers the back key. */
  tab?: { isInFront: boolean };
  /** Something is under way that the back key must not leave. */
  isHeld?: boolean;
};

/** The way out of a screen, for its cross and the back key. */
export function useLeaving({ componentId, isModal, tab, isHeld }: LeavingOptions): () => void {
  const leave = () => {
    new AnalyticsHelper().logFirebaseEventClick('close');
    if (tab) return;
    void (isModal ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
  };
  useBackKey(componentId, () => {
    if (tab && !tab.isInFront) return false;
    if (!isHeld) leave();
    return true;
  });
  return leave;
}
