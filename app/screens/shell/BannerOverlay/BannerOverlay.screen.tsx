import { StyleSheet, View } from 'react-native';
import { BannerOverlayType, type BannerType } from '#app/navigation/banners';
import type { ScreenProps } from '#app/navigation/screenProps';
import { endPayloadRun } from '#app/screens/home/enablement/endPayloadRun';
import { MssLoader } from './MssLoader';

/** Carries the banners of the whole app; only the market payload has something to show. */
export function BannerOverlay({ bannerType, aemData }: ScreenProps & { bannerType?: BannerType }) {
  if (bannerType !== BannerOverlayType.MSS) return null;
  return (
    <View style={styles.cover}>
      <MssLoader aemData={aemData} onClose={endPayloadRun} />
    </View>
  );
}

const styles = StyleSheet.create({ cover: { flex: 1 } });
