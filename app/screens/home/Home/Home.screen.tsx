import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import { BannerMss } from '#app/navigation/banners';
import { HomeTabs, type HomeTabsProps, type TabChange } from '#app/navigation/homeTabs/HomeTabs';
import type { ScreenProps } from '#app/navigation/screenProps';
import { tabIds } from '#app/navigation/tabIds';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { appState } from '#platform/appState';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { HomeTabs_Device } from '../HomeTabs_Device/HomeTabs_Device';
import {
  dismissNotifications,
  doAppearanceWork,
  doForegroundWork,
  doOpeningWork,
  refreshNotificationIndicator,
} from './homeWork';
import { StoreLocatorTab } from './StoreLocatorTab';

const scenes: HomeTabsProps['scenes'] = {
  [tabIds.TAB_DEVICE]: HomeTabs_Device,
  [tabIds.TAB_STORE_LOCATOR]: StoreLocatorTab,
};

async function reportPodTrackerUse() {
  const customer = new ThingsHelper('CUSTOMER');
  const [optIn] = await customer.getProperties([{ name: CustomerProperties.OPT_IN_POD_TRACKER }]);
  if (optIn !== ThingValues.Accepted) return;
  await setUserSettings({ settingName: CRMEnrichmentKeys.POD_TRACKER_FEATURE_USED, value: {} }, true);
}

function onTabChange({ route }: TabChange) {
  if (route.key === tabIds.TAB_POD_TRACKER) void reportPodTrackerUse();
}

/** The root of everybody who is signed in. */
export function Home(props: ScreenProps) {
  const { componentId } = props;

  useNavigationAppear(componentId, { onAppear: doAppearanceWork });

  useEffect(() => {
    const opening = runAfterInteractions(doOpeningWork);
    const stopWatching = appState.subscribe((state) => {
      if (state === 'active') doForegroundWork();
    });
    refreshNotificationIndicator();
    return () => {
      opening.cancel();
      stopWatching();
      dismissNotifications();
    };
  }, []);

  return (
    <View style={styles.screen}>
      <HomeTabs
        {...props}
        scenes={scenes}
        rootComponentId={componentId}
        isFromHomeTabs
        onTabChange={onTabChange}
      />
      <BannerMss />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.xoltBlack } });
