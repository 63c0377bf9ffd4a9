import { type Ref, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { colors } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import type { TenantConfig } from '#app/foundation/tenant';
import {
  HOMEPAGE_DEVICE_SELECTOR_HEIGHT,
  HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM,
  HOMEPAGE_HEADER_HEIGHT,
} from '../devices/homepageSizes';
import { DrawerContent } from './DrawerContent';
import { DrawerHeader } from './DrawerHeader';
import { SnapSheet, type SnapSheetHandle } from './SnapSheet';
import { snapPoints } from './snapPoints';

type HomepageDeviceDrawerProps = {
  tenant: Pick<TenantConfig, 'homepage_drawer'>;
  aemData: AemData;
  componentId: string;
  rootComponentId?: string;
  deviceHeight: number;
  deviceSelectorMarginTop: number;
  deviceAddress: string | null;
  /** The pod widget stands above the drawer and needs its room. */
  withSmartPod: boolean;
  onDrawerSnap: (index: number) => void;
  ref?: Ref<SnapSheetHandle>;
};

const UNMEASURED = 600;

/** What the current device can do, on a sheet that rests at three heights. */
export function HomepageDeviceDrawer({
  tenant,
  aemData,
  componentId,
  rootComponentId,
  deviceHeight,
  deviceSelectorMarginTop,
  deviceAddress,
  withSmartPod,
  onDrawerSnap,
  ref,
}: HomepageDeviceDrawerProps) {
  const { homeDrawer } = useCurrentTheme();
  const [hostHeight, setHostHeight] = useState(UNMEASURED);
  const heightAbove =
    HOMEPAGE_HEADER_HEIGHT +
    deviceHeight +
    deviceSelectorMarginTop +
    HOMEPAGE_DEVICE_SELECTOR_HEIGHT +
    HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM;

  const measure = ({ nativeEvent }: LayoutChangeEvent) => setHostHeight(nativeEvent.layout.height);
  return (
    <View style={[StyleSheet.absoluteFill, styles.host]} onLayout={measure}>
      <SnapSheet
        ref={ref}
        points={snapPoints(hostHeight, heightAbove, withSmartPod)}
        onSnap={onDrawerSnap}
        header={<DrawerHeader deviceAddress={deviceAddress} aemData={aemData} />}
        style={{ backgroundColor: homeDrawer?.header?.background?.colors?.[0] ?? colors.xoltBlack }}
      >
        <DrawerContent
          features={tenant.homepage_drawer}
          deviceAddress={deviceAddress}
          aemData={aemData}
          componentId={componentId}
          rootComponentId={rootComponentId}
        />
      </SnapSheet>
    </View>
  );
}

const styles = StyleSheet.create({ host: { pointerEvents: 'box-none', overflow: 'hidden' } });
