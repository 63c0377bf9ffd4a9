/*
 * Finds out whether the user belongs to the loyalty programme and shows the member page, the
 * invitation, or neither while that is still open. Markets with MENU_LOYALTY are asked for the
 * opt-in status; in the others the arrival of loyalty data makes the user a member. Two effects
 * share `isMember`: the first sets it from the status, the second loads the data whenever it
 * changes. Requests that the page has to wait for go through `runCovered`, which belongs to the
 * loader.
 */
import { useEffect, useState } from 'react';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { isCountry, isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import {
  getUserLoyaltyData,
  getUserLoyaltyProgramOptinStatus,
  type LoyaltyData,
} from '#app/services/backend/loyalty';
import { appState } from '#platform/appState';
import { LoyaltyLogo } from '../loyalty/LoyaltyLogo';
import { useCoveredWork } from '../useCoveredWork';
import { useLeaving } from '../useLeaving';
import { Invitation } from './Invitation';
import { MemberPage } from './MemberPage';

/** The user's points, tier and badges, or the way into the programme. */
export function LoyaltyProgram(props: ScreenProps & { isModal?: boolean }) {
  const { componentId, tenant, isModal } = props;
  // Null means not known yet and renders neither page; false leads to the invitation, true to the
  // member page.
  const [isMember, setIsMember] = useState<boolean | null>(null);
  const [data, setData] = useState<LoyaltyData>({});
  const leave = useLeaving({ componentId, isModal });
  const { loader, runCovered } = useCoveredWork(leave);
  const tellsStatus = isSupportedService('MENU_LOYALTY', tenant);

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked at the start and after each return to the app.
  useEffect(() => {
    if (!tellsStatus) return;
    const checkMembership = () =>
      runCovered(async () => {
        const [answer, error] = await getUserLoyaltyProgramOptinStatus();
        if (error) throw error;
        // An answer without a status counts as not being a member, while a missing answer leaves
        // the last known membership alone.
        if (answer) setIsMember(Boolean(answer.data?.status));
      });
    void checkMembership();
    return appState.subscribe((state) => {
      if (state === 'active') void checkMembership();
    });
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again only when the membership changes.
  useEffect(() => {
    new AnalyticsHelper().logFirebaseEventScreenView(isMember === false ? 'loyalty_not_joined' : 'loyalty');
    if (isMember === false) return;
    let isCurrent = true;
    // Where the data alone tell that there is a member, the page would stay empty without them.
    const isAwaited = !tellsStatus && isMember === null;
    const load = async () => {
      const [answer, error] = await getUserLoyaltyData();
      // A change of membership starts a new load, so the answer to an older one must not overwrite
      // it.
      if (!isCurrent) return;
      // Once the page has something to show, a failed load is passed over and the data at hand
      // stay.
      if (error && isAwaited) throw error;
      if (!answer?.data) return;
      // The data go in before the membership, so that the member page is not first drawn from an
      // empty record.
      setData(answer.data);
      if (!tellsStatus) setIsMember(true);
    };
    void (isAwaited ? runCovered(load) : load());
    return () => {
      isCurrent = false;
    };
  }, [isMember, tellsStatus]);

  return (
    <RectView dynamicTheme>
      <Header onPressRight={leave}>
        <LoyaltyLogo tenant={tenant} size={isCountry('CA', tenant) ? 120 : 100} />
      </Header>
      {isMember === true && <MemberPage {...props} data={data} />}
      {isMember === false && <Invitation {...props} />}
      <CustomLoader {...loader} />
    </RectView>
  );
}
