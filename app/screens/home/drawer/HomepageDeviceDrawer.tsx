/*
 * Measures the room for the device drawer and turns it into the three resting heights of a
 * SnapSheet. Host, header and tile rows report their layout into state, and each change yields new
 * snap points, which move the sheet. The header is handed over separately so that it stays in view
 * above the scrolling content.
 */
import { type Ref, useCallback, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { colors } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import type { TenantConfig } from '#app/foundation/tenant';
import { belowDeviceSelector, HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM } from '../devices/homepageSizes';
import { DrawerContent } from './DrawerContent';
import { DrawerHeader } from './DrawerHeader';
import { SnapSheet, type SnapSheetHandle } from './SnapSheet';
import { snapPoints } from './snapPoints';

type HomepageDeviceDrawerProps = {
  tenant: Pick<TenantConfig, 'homepage_drawer'>;
  aemData: AemData;
  componentId: string;
  rootComponentId?: string;
  deviceAddress: string | null;
  /** The pod widget stands above the drawer and needs its room. */
  withSmartPod: boolean;
  /**
   * Index 0 is the lowest height, 1 the middle and 2 the full one. A height asked for through the
   * ref is reported even if the sheet already rests there.
   */
  onDrawerSnap: (index: number) => void;
  ref?: Ref<SnapSheetHandle>;
};

/**
 * Stands in for the host's height until the first layout, so that the first render already has
 * usable snap points.
 */
const UNMEASURED = 600;

/** What the current device can do, on a sheet that rests at three heights. */
export function HomepageDeviceDrawer({
  tenant,
  aemData,
  componentId,
  rootComponentId,
  deviceAddress,
  withSmartPod,
  onDrawerSnap,
  ref,
}: HomepageDeviceDrawerProps) {
  const { homeDrawer } = useCurrentTheme();
  const [hostHeight, setHostHeight] = useState(UNMEASURED);
  const [headerHeight, setHeaderHeight] = useState(0);
  // Ends are counted without the header, whose height is added when the points are computed.
  const [rowEnds, setRowEnds] = useState<readonly number[]>([]);
  // A row writes to its own place, so reports may come in any order. An unchanged end returns the
  // same array, which spares a render; a changed one needs a copy, since React would ignore an
  // array altered in place.
  const onRowEnd = useCallback((place: number, end: number) => {
    setRowEnds((known) => (known[place] === end ? known : Object.assign([...known], { [place]: end })));
  }, []);
  const { height } = useWindowDimensions();
  const heightAbove = belowDeviceSelector(height) + HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM;

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setHostHeight(nativeEvent.layout.height);
  return (
    <View style={[StyleSheet.absoluteFill, styles.host]} onLayout={measure}>
      <SnapSheet
        ref={ref}
        points={snapPoints(
          hostHeight,
          heightAbove,
          withSmartPod,
          rowEnds.map((end) => headerHeight + end),
        )}
        onSnap={onDrawerSnap}
        header={
          <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
            <DrawerHeader deviceAddress={deviceAddress} aemData={aemData} />
          </View>
        }
        style={{ backgroundColor: homeDrawer?.header?.background?.colors?.[0] ?? colors.xoltBlack }}
      >
        <DrawerContent
          features={tenant.homepage_drawer}
          deviceAddress={deviceAddress}
          aemData={aemData}
          componentId={componentId}
          rootComponentId={rootComponentId}
          onRowEnd={onRowEnd}
        />
      </SnapSheet>
    </View>
  );
}

/**
 * Touches beside the sheet pass through to the page below, although the host covers it completely.
 */
const styles = StyleSheet.create({ host: { pointerEvents: 'box-none', overflow: 'hidden' } });
