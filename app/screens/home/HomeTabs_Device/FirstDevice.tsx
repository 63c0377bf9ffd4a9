/*
 * Fills the device tab while no device is paired: tutorial stories as the backdrop, the home
 * header over them and a pairing button near the bottom. The button logs the click and then opens
 * pairing with the devices the tenant supports.
 */
import { StyleSheet, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { ScaledValue } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { openPairing } from '#app/screens/pairing/openPairing';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { TutorialHome } from '../stories/tutorials';

/**
 * Passed to the tutorial as the number of videos it requires.
 */
const STORY_COUNT = 4;

/** Shows what a device can do to those who have none yet. */
export function FirstDevice({ tenant, aemData }: ScreenProps) {
  const pair = () => {
    new AnalyticsHelper().logFirebaseEventClick('add_device');
    openPairing(tenant.supported_devices);
  };

  // Header and button are positioned absolutely and come after the tutorial, so they are drawn
  // over it and take no room from it.
  return (
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme>
      <TutorialHome minRequiredVideoCount={STORY_COUNT} />
      <HeaderHome tenant={tenant} headerProps={{ isAbsolute: true }} />
      <View style={styles.button}>
        <QeloButton onPress={pair}>{getAemRawTextLabel(aemData.HOME_BTN_PAIR_YOUR_DEVICE)}</QeloButton>
      </View>
    </RectView>
  );
}

const styles = StyleSheet.create({
  button: { position: 'absolute', left: 25, right: 25, bottom: ScaledValue(27) },
});
