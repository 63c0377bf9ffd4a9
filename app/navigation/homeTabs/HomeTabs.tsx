/*
 * Shows the home screen's scenes one at a time while all of them stay mounted. A press in the bar
 * and a call from outside through TabsPropsHolder both enter at jumpTo, which turns a key into a
 * position for changeTo. That sets the index, then tells the host and reports the click. The store
 * only follows: an effect copies the active key into it, and nothing here reads it back.
 */
import { type ComponentType, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { colors } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { TabsPropsHolder } from '#app/foundation/holders/TabsPropsHolder';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { tabsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { isCountry } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser, type UserSession } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { ScreenProps } from '../screenProps';
import { type TabId, tabIds } from '../tabIds';
import { TabBar } from './TabBar';
import { buildTabRoutes, type TabRoute, tabKinds } from './tabRoutes';

export type TabChange = { index: number; route: TabRoute };

export type HomeTabsProps = ScreenProps & {
  /** The screen of each tab; a tab without one is not offered. */
  scenes: Partial<Record<TabId, ComponentType<never>>>;
  onTabChange?: (change: TabChange) => void;
  /**
   * Whatever else the host passes is handed on to each scene.
   */
  [forScenes: string]: unknown;
};

/**
 * Opens the tutorial while the customer's property is unchecked, null or empty. Any other value
 * ends here, an Error returned in its place included. Nothing is written back at this point, so
 * the tutorial comes again at the next visit for as long as the property stays open.
 */
async function introducePodTracker(componentId: string) {
  const customer = new ThingsHelper('CUSTOMER');
  const [seen] = await customer.getProperties([{ name: CustomerProperties.POD_TRACKER }]);
  if (seen !== ThingValues.Unchecked && seen !== null && seen !== '') return;
  await pushModalScreen(Screens.PodTracker_Tutorial, undefined, {
    isModal: true,
    componentId,
    featureFirstTime: true,
  });
}

/** The home screen's tabs. Which there are is settled when the container is built. */
export function HomeTabs({ scenes, ...props }: HomeTabsProps) {
  const { tenant, aemData, componentId, onTabChange } = props;
  // The filter runs after the routes are ordered, so dropping a tab leaves the order of the others
  // as it was.
  const [routes] = useState(() => buildTabRoutes(tenant, aemData).filter(({ key }) => scenes[key]));
  const [index, setIndex] = useState(() => routes.findIndex(({ key }) => key === tabIds.TAB_DEVICE));
  const [session, setSession] = useState<UserSession | null>(null);
  const activeKey = routes[index]?.key;

  const report = (key: TabId) => {
    // In Germany loyalty is counted under a name of its own instead of the one in tabKinds.
    const isGermanLoyalty = key === tabIds.TAB_LOYALTY && isCountry('DE', tenant);
    new AnalyticsHelper().logFirebaseEventClick(isGermanLoyalty ? 'orbelclub' : tabKinds[key].clickTarget);
  };

  const changeTo = (next: number) => {
    const route = routes[next];
    // Stops positions without a route, -1 included, and the tab already shown, so a second press
    // neither reports a click nor asks about the tutorial again.
    if (!route || next === index) return;
    setIndex(next);
    onTabChange?.({ index: next, route });
    report(route.key);
    if (route.key === tabIds.TAB_POD_TRACKER) void introducePodTracker(componentId);
  };

  // changeTo closes over the index of its render. Through the ref, jumpTo can keep its identity
  // and still call the newest one; otherwise a jump from outside would compare with an outdated
  // index.
  const latestChange = useRef(changeTo);
  latestChange.current = changeTo;
  /** Whoever wants a tab that the market lacks finds the device. */
  const jumpTo = useCallback(
    (wanted: string) => {
      const place = routes.findIndex(({ key }) => key === wanted);
      latestChange.current(place < 0 ? routes.findIndex(({ key }) => key === tabIds.TAB_DEVICE) : place);
    },
    [routes],
  );

  // Flips on entering and on leaving the account, so the effect below reads the session at both
  // moments and picks up a changed name.
  const isAtAccount = activeKey === tabIds.TAB_MY_ACCOUNT;
  // biome-ignore lint/correctness/useExhaustiveDependencies: read once here, then with each visit to the account.
  useEffect(() => {
    let isShown = true;
    void getUser().then(([stored]) => isShown && setSession(stored));
    return () => {
      isShown = false;
    };
  }, [isAtAccount]);
  useEffect(() => {
    // A fresh object for each run, so the cleanup can tell its own entry from one that another
    // container has published since.
    const published = { homeTabs: { jumpTo } };
    TabsPropsHolder.set(published);
    return () => {
      // A notice that comes after the sign-out must not move tabs that are gone.
      if (TabsPropsHolder.get() === published) TabsPropsHolder.set(null);
    };
  }, [jumpTo]);
  useEffect(() => {
    // Despite the action's name, the store receives the tab's key and not its position.
    if (activeKey) store.dispatch(tabsActions.setHomeTabsIndex(activeKey));
  }, [activeKey]);

  // Props for single tabs only. Until the session is read the account gets neither name nor email;
  // a user with only a first name gets it without a trailing blank.
  const extraProps: Partial<Record<TabId, Record<string, unknown>>> = {
    [tabIds.TAB_LOYALTY]: { home: true },
    [tabIds.TAB_STORE_LOCATOR]: {
      title: getAemRawHeaderLabel(aemData.STORE_LOCATOR_HEADER, undefined),
      url: tenant.urls.WEBVIEW_STORE_LOCATOR,
      showHeader: false,
      showHomepageHeader: true,
    },
    [tabIds.TAB_MY_ACCOUNT]: {
      showHomepageHeader: true,
      ...(session?.user && {
        fullName: [session.user.firstName, session.user.lastName].filter(Boolean).join(' '),
        email: session.user.email,
      }),
    },
  };

  const renderScene = (route: TabRoute): ReactNode => {
    const Scene = scenes[route.key] as ComponentType<Record<string, unknown>> | undefined;
    // The host's props are spread last, so they win over the extra props of the same name.
    return Scene && <Scene route={route} jumpTo={jumpTo} {...extraProps[route.key]} {...props} />;
  };

  // Hiding a scene instead of unmounting it keeps its state between visits. The bar needs at least
  // two routes, because TabBar divides by their number less one.
  return (
    <View style={styles.container}>
      <View style={styles.scenes}>
        {routes.map((route) => (
          <View
            key={route.key}
            role="tabpanel"
            style={[StyleSheet.absoluteFill, route.key === activeKey ? null : styles.covered]}
          >
            {renderScene(route)}
          </View>
        ))}
      </View>
      {routes.length > 1 && <TabBar routes={routes} index={index} onPress={jumpTo} />}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: colors.xoltBlack },
  scenes: { flex: 1 },
  // Out of reach of touches, keys and screen readers, yet alive; its pictures stand still.
  covered: { visibility: 'hidden', contentVisibility: 'hidden' } as ViewStyle,
});
