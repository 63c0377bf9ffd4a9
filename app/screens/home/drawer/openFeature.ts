/*
 * Opens a feature as a stack of modal screens. The customer's properties are read first; click,
 * survey flag and screens follow only if no later press has come in meanwhile.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { surveySdk } from '#platform/sdks';
import { buildStack, type Feature, propertiesOf } from './features';

async function tellSurvey(flag: string): Promise<void> {
  const [config] = await getAppConfig();
  if (config?.tenant && isSupportedService('QUALTRICS', config.tenant)) surveySdk.setText(flag, 'true');
}

/**
 * Shared by all tiles. If tile A takes number 1 and tile B number 2 before A's values arrive, A
 * finds 1 !== 2 and stops without logging or showing anything.
 */
let presses = 0;

/** Shows a feature, and before it whatever its user has not seen or decided yet. */
export async function openFeature(feature: Feature, deviceAddress: string | null): Promise<void> {
  presses += 1;
  const press = presses;
  const requests = propertiesOf(feature).map((name) => ({
    name,
    cast: ThingsHelper.CAST_NONE as 'CAST_NONE',
  }));
  const values = await new ThingsHelper('CUSTOMER').getProperties(requests);
  // Another tile was pressed while this one waited for the user's choices.
  if (press !== presses) return;
  // Read after the wait, so device and theme are those of the moment of opening.
  const { theme } = store.getState();
  const context = {
    deviceAddress,
    device: getStoreDeviceByAddress(store.getState(), deviceAddress),
    theme: theme.currentTheme,
  };
  new AnalyticsHelper().logFirebaseEventClick(feature.click);
  // Not awaited: the survey service must not delay the screens.
  if (feature.survey) void tellSurvey(feature.survey);
  await pushModalScreen(buildStack(feature, values, context));
}
