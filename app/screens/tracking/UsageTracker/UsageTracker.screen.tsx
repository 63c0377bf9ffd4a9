/*
 * Shows usage figures for one period and one device, or for all devices together. Two pieces of
 * state steer the page: the address, where null means all devices, and the period, which pairs a
 * tab with a date. Both feed useUsageFigures, whose result fills the chart of the chosen tab and
 * the cards below it. Tabs, arrows, a pressed day in the week chart and the turn of the day all
 * change the period; the device selector changes the address. The overlays and the selector are
 * opened and hidden through refs.
 */
import moment, { type Moment } from 'moment';
import { useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { UsageTracker_DeviceSelector } from '#app/design/pickers/UsageTracker_DeviceSelector';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { useReachable } from '#app/screens/home/devices/useReachable';
import {
  DataSyncingOverlay,
  type DataSyncingOverlayHandle,
} from '#app/screens/home/history/DataSyncingOverlay';
import { PuffCountOverlay, type PuffCountOverlayHandle } from '#app/screens/home/history/PuffCountOverlay';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import {
  UsageTrackerTabs_DailyStats,
  UsageTrackerTabs_MonthlyStats,
  UsageTrackerTabs_WeeklyStats,
} from '../cards/UsageTrackerTabs_Stats';
import { lastRefreshText } from '../charts/lastRefresh';
import { UsageTrackerTabs_DailyChart } from '../charts/UsageTrackerTabs_DailyChart';
import { UsageTrackerTabs_MonthlyChart } from '../charts/UsageTrackerTabs_MonthlyChart';
import { UsageTrackerTabs_WeeklyChart } from '../charts/UsageTrackerTabs_WeeklyChart';
import { type UsageFigures, useUsageFigures } from '../figures/useUsageFigures';
import { PeriodTabs } from '../PeriodTabs';
import { PAGE_GROUND, SIDE } from '../trackerLooks';
import { useDateLocale } from '../useDateLocale';
import { DevicePill } from './DevicePill';
import { FirstFigures } from './FirstFigures';
import { moved, type Period, tabs } from './period';
import { useNextDay } from './useNextDay';

type UsageTrackerProps = ScreenProps & {
  /** The device to begin with; without it the figures are those of all devices. */
  deviceAddress?: string;
  /** Opened by people who have just agreed to be counted. */
  isFromOptIn?: boolean;
};

/**
 * These are positions in the tabs list of period.ts and must follow its order, since titles,
 * screen names and steps are looked up by the same number.
 */
const DAY = 0;
const WEEK = 1;
const MONTH = 2;

/**
 * Neither call to the backend is waited for, so a slow connection does not hold up the screen. The
 * fetched result is dropped, and the catch keeps a failed fetch from becoming an unhandled
 * rejection.
 */
function reportVisit() {
  new AnalyticsHelper().logFirebaseEventScreenView(tabs[DAY].screenView);
  void setUserSettings({ settingName: 'usage_tracker_feature_used', value: true });
  // The counting starts with the backend's time of the choice.
  new ThingsHelper('CUSTOMER').get().catch(() => undefined);
}

/** How much was used by day, week and month, on one device or on all of them. */
export function UsageTracker({
  componentId,
  aemData,
  tenant,
  deviceAddress,
  isFromOptIn,
}: UsageTrackerProps) {
  const devices = useAppSelector((state) => state.devices.devices);
  const locale = useDateLocale();
  const [address, setAddress] = useState(deviceAddress ?? null);
  // Tab and date share one state so that they change in the same render; a new tab is never drawn
  // with the date of the old one.
  const [period, setPeriod] = useState<Period>(() => ({ tab: DAY, date: moment() }));
  // Stays false until the opening interactions are over. Until then the selector is not mounted,
  // its ref is null and a press on the device pill does nothing.
  const [hasSelector, setHasSelector] = useState(false);
  const selector = useRef<BottomSliderHandle>(null);
  const puffCount = useRef<PuffCountOverlayHandle>(null);
  const syncing = useRef<DataSyncingOverlayHandle>(null);

  // Turns a null from useDevice into undefined, the form in which the pill's optional prop expects
  // a missing device.
  const device = useDevice(address) ?? undefined;
  const isReachable = useReachable(device);
  // Setting a locale changes a moment in place, so the date is cloned first to leave the one in
  // state untouched. The memo keeps the same object until date or locale changes.
  const date = useMemo(() => period.date.clone().locale(locale), [period.date, locale]);
  const figures = useUsageFigures({ address, date, locale });

  const close = () => {
    new AnalyticsHelper().logFirebaseEventClick('close');
    void Navigation.dismissModal(componentId);
  };
  const showTutorial = () => {
    new AnalyticsHelper().logFirebaseEventClick('tutorial');
    pushStackScreen(componentId, Screens.UsageTracker_Tutorial, undefined, { deviceAddress });
  };
  // Called with a tab alone it returns to the present, so switching from a past week to the month
  // tab shows the current month. The week chart passes the pressed day and opens that day instead.
  const showTab = (tab: number, shown: Moment = moment()) => {
    setPeriod({ tab, date: shown });
    new AnalyticsHelper().logFirebaseEventScreenView(tabs[tab]?.screenView ?? '');
  };
  // Works from the latest state, so two quick presses both count: on the week tab, two steps back
  // from 20 March lead to 13 March and then to 6 March. On the month tab moment clamps the day, so
  // 31 March steps back to the last day of February.
  const move = (direction: 1 | -1) => {
    setPeriod((shown) => moved(shown, direction));
    new AnalyticsHelper().logFirebaseEventClick(direction > 0 ? 'date_next' : 'date_back');
  };

  // Who looks at today goes on with today; another day is drawn anew, since it may be called otherwise now.
  useNextDay((today, before) =>
    setPeriod(({ tab, date: shown }) => ({
      tab,
      date: shown.isSame(before, 'day') ? today : shown.clone(),
    })),
  );
  useNavigationAppear(componentId, { onAppear: reportVisit });
  // The back key takes the same way out as the close button, including its analytics event.
  useBackKey(componentId, () => {
    close();
    return true;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen opens once.
  useEffect(() => {
    // The overlay is rendered from the start, and React attaches refs before it runs effects, so
    // it can be shown right here.
    if (isFromOptIn) puffCount.current?.show();
    // Cancelled on unmount, so that a screen closed early does not set state afterwards.
    const opening = runAfterInteractions(() => setHasSelector(true));
    return () => opening.cancel();
  }, []);

  // The props that the three charts have in common. Each chart below adds its own data, and the
  // week chart also a handler for a pressed day. With all devices shown there is no single device,
  // so isSyncingHistory is false then.
  const chart = {
    aemData,
    currentDate: date,
    firstDayOfActivation: figures.activation,
    currentDeviceAddress: address,
    disconnected: !isReachable,
    isSyncingHistory: device?.isSyncingHistory === true,
    lastUpdate: lastRefreshText(figures.records, address, device?.lastConnection, locale),
    dataSyncOverlayRef: syncing,
    onPrev: () => move(-1),
    onNext: () => move(1),
  };

  return (
    <View style={styles.screen}>
      <Header
        title={getAemRawTextLabel(aemData.UT_TITLE)}
        leftIconPlay
        tutorialLabel={getAemRawTextLabel(aemData.UT_TUTORIAL)}
        onPressLeft={showTutorial}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
        <ScrollView contentContainerStyle={styles.content}>
          {devices.length > 1 && (
            <DevicePill
              device={device}
              allDevices={getAemRawTextLabel(aemData.UT_ALL_DEVICES_LABEL)}
              onPress={() => selector.current?.show()}
            />
          )}
          <View style={styles.page}>
            <PeriodTabs
              titles={tabs.map(({ titleKey }) => getAemRawTextLabel(aemData[titleKey]))}
              index={period.tab}
              onChange={showTab}
              ground={PAGE_GROUND}
            />
            {period.tab === DAY && (
              <UsageTrackerTabs_DailyChart {...chart} data={{ ...figures.daily, ...figures.averages }} />
            )}
            {period.tab === WEEK && (
              <UsageTrackerTabs_WeeklyChart
                {...chart}
                data={figures.weekly}
                onDayPress={(day) => showTab(DAY, day)}
              />
            )}
            {period.tab === MONTH && <UsageTrackerTabs_MonthlyChart {...chart} data={figures.monthly} />}
          </View>
          <View style={styles.cards}>
            {figures.isUnused ? (
              <FirstFigures aemData={aemData} />
            ) : (
              <Stats tab={period.tab} figures={figures} aemData={aemData} tenant={tenant} />
            )}
          </View>
        </ScrollView>
      </RectView>
      {hasSelector && (
        <UsageTracker_DeviceSelector
          ref={selector}
          aemData={aemData}
          method={address}
          onChange={(chosen) => {
            // Only the address changes; tab and date stay, so the same period can be compared
            // between devices.
            setAddress(chosen);
            selector.current?.hide();
          }}
        />
      )}
      <PuffCountOverlay ref={puffCount} aemData={aemData} onContinue={() => puffCount.current?.hide()} />
      <DataSyncingOverlay ref={syncing} aemData={aemData} onContinue={() => syncing.current?.hide()} />
    </View>
  );
}

type StatsProps = Pick<ScreenProps, 'aemData' | 'tenant'> & { tab: number; figures: UsageFigures };

/**
 * Any tab other than week or month gets the daily cards. Daily figures and averages are merged
 * into one object, as for the day chart, and an average would win over a daily figure of the same
 * name.
 */
function Stats({ tab, figures, aemData, tenant }: StatsProps) {
  const { daily, averages, hours, weekly, monthly } = figures;
  if (tab === WEEK) return <UsageTrackerTabs_WeeklyStats weeklyData={weekly} aemData={aemData} />;
  if (tab === MONTH) return <UsageTrackerTabs_MonthlyStats data={monthly} aemData={aemData} />;
  return (
    <UsageTrackerTabs_DailyStats
      dailyData={{ ...daily, ...averages }}
      hourlyData={hours}
      aemData={aemData}
      tenant={tenant}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  content: { paddingTop: 16, paddingBottom: 40 },
  page: { marginHorizontal: SIDE },
  cards: { rowGap: 16, marginTop: 16, marginHorizontal: SIDE },
});
