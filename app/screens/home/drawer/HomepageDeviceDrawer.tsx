import { type Ref, useMemo, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { GradientBorderView, QORIconNew } from '#app/design/catalogue';
import { ThemedGradient } from '#app/design/gradients/ThemedGradient';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import { LockFeature } from '#app/screens/controls/lock/LockFeature';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import {
  HOMEPAGE_DEVICE_SELECTOR_HEIGHT,
  HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM,
  HOMEPAGE_HEADER_HEIGHT,
} from '../devices/homepageSizes';
import { DrawerFeature } from './DrawerFeature';
import { DrawerHeader } from './DrawerHeader';
import { SnapSheet, type SnapSheetHandle } from './SnapSheet';
import { snapPoints } from './snapPoints';
import { tileRows } from './tileGrid';

type HomepageDeviceDrawerProps = {
  tenant: Pick<TenantConfig, 'homepage_drawer'>;
  aemData: AemData;
  componentId: string;
  rootComponentId?: string;
  devices: readonly DeviceRecord[];
  deviceHeight: number;
  deviceSelectorMarginTop: number;
  selectedDeviceAddress: string | null;
  /** The pod widget stands above the drawer and needs its room. */
  withSmartPod: boolean;
  onDrawerSnap: (index: number) => void;
  ref?: Ref<SnapSheetHandle>;
};

const UNMEASURED = 600;
const CHARCOAL = { colors: [colors.charcoal, colors.charcoal], gradientPercentage: [0, 1] };

/** What the current device can do, on a sheet that rests at three heights. */
export function HomepageDeviceDrawer({
  tenant,
  aemData,
  componentId,
  rootComponentId,
  devices,
  deviceHeight,
  deviceSelectorMarginTop,
  selectedDeviceAddress,
  withSmartPod,
  onDrawerSnap,
  ref,
}: HomepageDeviceDrawerProps) {
  const { homeDrawer } = useCurrentTheme();
  const hasBanner = useAppSelector(({ app }) => !app.bluetoothEnabled || !app.isConnected);
  const [hostHeight, setHostHeight] = useState(UNMEASURED);
  const index = devices.findIndex(({ deviceAddress }) => deviceAddress === selectedDeviceAddress);
  const rows = useMemo(() => tileRows(tenant.homepage_drawer), [tenant.homepage_drawer]);
  const heightAbove =
    HOMEPAGE_HEADER_HEIGHT +
    deviceHeight +
    deviceSelectorMarginTop +
    HOMEPAGE_DEVICE_SELECTOR_HEIGHT +
    HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM;

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setHostHeight(nativeEvent.layout.height);
  const openSettings = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.DEVICE_SETTINGS);
    const props = {
      rootComponentId: rootComponentId ?? null,
      deviceIndex: index,
      isModal: false,
      type: 'pop',
    };
    pushStackScreen(componentId, Screens.DeviceSettings, undefined, props);
  };

  return (
    <View style={[StyleSheet.absoluteFill, styles.host]} onLayout={measure}>
      <SnapSheet
        ref={ref}
        points={snapPoints(hostHeight, heightAbove, withSmartPod)}
        onSnap={onDrawerSnap}
        header={<DrawerHeader index={index} aemData={aemData} />}
        style={{ backgroundColor: homeDrawer?.header?.background?.colors?.[0] ?? colors.xoltBlack }}
      >
        <ThemedGradient
          gradient={homeDrawer?.content ?? CHARCOAL}
          style={[styles.content, hasBanner && styles.aboveBanner]}
        >
          {rows.map((row, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place in the market's table.
            <View key={place} style={styles.row}>
              {row.map((tile) => (
                <DrawerFeature key={tile.feature} {...tile} index={index} aemData={aemData} />
              ))}
            </View>
          ))}
          <LockFeature index={index} aemData={aemData} />
          <TouchableOnce onPress={openSettings} style={styles.settings}>
            <GradientBorderView
              colors={homeDrawer?.tile?.colors}
              gradientPercentages={homeDrawer?.tile?.gradientPercentage}
              useDynamicAngle
              style={styles.settingsFrame}
            >
              <View style={styles.settingsBar}>
                <HTMLParser textAlign="center" textStyle={styles.settingsLabel}>
                  {getAemRawTextLabel(aemData.HOME_BTN_DEVICE_SETTINGS)}
                </HTMLParser>
                <QORIconNew icon="device-settings" size={25} />
              </View>
            </GradientBorderView>
          </TouchableOnce>
        </ThemedGradient>
      </SnapSheet>
    </View>
  );
}

const RADIUS = ScaledValue(15);

const styles = StyleSheet.create({
  host: { pointerEvents: 'box-none', overflow: 'hidden' },
  content: {
    flexGrow: 1,
    paddingTop: 28,
    paddingBottom: 28,
    rowGap: 24,
    borderTopLeftRadius: ScaledValue(30),
    borderTopRightRadius: ScaledValue(30),
  },
  aboveBanner: { paddingBottom: 28 + 40 },
  row: { flexDirection: 'row', paddingHorizontal: 15 },
  settings: { marginHorizontal: 26 },
  settingsFrame: { borderRadius: RADIUS },
  settingsBar: {
    height: ScaledValue(60),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 22,
    borderRadius: RADIUS - 1,
    backgroundColor: colors.xoltBlack,
  },
  settingsLabel: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 14,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
