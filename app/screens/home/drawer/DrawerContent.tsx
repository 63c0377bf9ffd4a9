/*
 * Lays out the home drawer: rows of feature tiles from the market's table, then the lock, then the
 * bar that opens the device settings. Each row and the lock report their lower edge after layout,
 * so the owner learns where every row ends. Colours come from the current theme, with plain
 * charcoal when it has none for the drawer. Tiles and lock get only the device's address, not its
 * record.
 */
import { memo } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { GradientBorderView } from '#app/design/gradients/GradientBackgroundView';
import { ThemedGradient } from '#app/design/gradients/ThemedGradient';
import { QORIconNew } from '#app/design/icons/QORIconNew';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { LockFeature } from '#app/screens/controls/lock/LockFeature';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { DrawerFeature } from './DrawerFeature';
import { tileRows } from './tileGrid';

/**
 * The memo compares these one by one by identity. The owner must therefore hand in the same table,
 * content and callback from render to render, or the drawer is drawn again each time.
 */
type DrawerContentProps = {
  /** The market's table of features. */
  features?: readonly (readonly string[])[];
  deviceAddress: string | null;
  aemData: AemData;
  componentId: string;
  rootComponentId?: string;
  /** Tells where each row ends. */
  onRowEnd: (place: number, end: number) => void;
};

/**
 * The same colour at both ends gives an even surface in the shape of a gradient.
 */
const CHARCOAL = { colors: [colors.charcoal, colors.charcoal], gradientPercentage: [0, 1] };

/** Drawn again only for another device: while one sends its history, its record changes all the time. */
export const DrawerContent = memo(function DrawerContent({
  features,
  deviceAddress,
  aemData,
  componentId,
  rootComponentId,
  onRowEnd,
}: DrawerContentProps) {
  const { homeDrawer } = useCurrentTheme();
  // Either a missing Bluetooth or a missing connection is enough. This is read from the store
  // here, so the room for the banner changes even when the props do not.
  const hasBanner = useAppSelector(({ app }) => !app.bluetoothEnabled || !app.isConnected);

  const rows = tileRows(features);
  // Makes one handler for each place. The end is measured from the top of the drawer's content: a
  // row that starts at 28 and is 100 high reports 128. A layout event also comes when a row
  // changes its size, so the same place can be reported more than once.
  const measure =
    (place: number) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      onRowEnd(place, layout.y + layout.height);

  // The address is the one from the current render and may be null; a missing root component is
  // passed on as null too.
  const openSettings = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.DEVICE_SETTINGS);
    const props = {
      rootComponentId: rootComponentId ?? null,
      deviceAddress,
      isModal: false,
      type: 'pop',
    };
    pushStackScreen(componentId, Screens.DeviceSettings, undefined, props);
  };

  // The lock is measured under the number after the last row: with three rows at places 0 to 2 it
  // reports as 3, and with no rows as 0. The settings bar is not measured.
  return (
    <ThemedGradient
      gradient={homeDrawer?.content ?? CHARCOAL}
      style={[styles.content, hasBanner && styles.aboveBanner]}
    >
      {rows.map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place in the market's table.
        <View key={place} style={styles.row} onLayout={measure(place)}>
          {row.map((tile) => (
            <DrawerFeature key={tile.feature} {...tile} deviceAddress={deviceAddress} aemData={aemData} />
          ))}
        </View>
      ))}
      <View onLayout={measure(rows.length)}>
        <LockFeature deviceAddress={deviceAddress} aemData={aemData} />
      </View>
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
  );
});

/**
 * The bar inside the frame uses one less, so that its corners follow the inner side of the frame's
 * curve.
 */
const RADIUS = ScaledValue(15);

/**
 * The padding for the banner replaces the usual one instead of adding to it, so it repeats the 28
 * and adds 40, which makes 68. It has to come after the content style in the list to win.
 */
const styles = StyleSheet.create({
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
