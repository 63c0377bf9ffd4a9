/*
 * Tells the user that this version has to be updated and sends them to the store page. The layout
 * comes from GateNotice; this screen adds the badge, the wording and the button's action. Opening
 * the store changes nothing here, so the notice is still there when the user comes back without
 * updating.
 */
import { StyleSheet, View } from 'react-native';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { showAlert } from '#app/design/feedback/alerts';
import { QORIcon } from '#app/design/icons/QORIcon';
import { PLAYSTORE_APP_URL } from '#app/design/storePage';
import { colors, ScaledValue } from '#app/design/tokens';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { openExternal } from '#platform/web';
import { BADGE_SIZE, GateNotice } from '../GateNotice';

/**
 * The wording is fixed in the code because the screen gets only a componentId and no market
 * content.
 */
const texts = {
  title: 'NEW VERSION AVAILABLE',
  text: 'We have released a new version of DOZIZU, please update your current app in order to enjoy latest features and bug fixes.',
  download: 'DOWNLOAD',
  error: 'An error occurred',
};

/** Covers a version that may no longer be used; only the update leads on. */
export function NewVersionOverlay({ componentId }: { componentId: string }) {
  // The splash goes only when this screen has appeared, so nothing is uncovered before it.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  // A store page that cannot be opened ends in an alert with a single OK button, and the download
  // button can be pressed again.
  const openStore = () =>
    openExternal(PLAYSTORE_APP_URL).catch((error) =>
      showAlert(texts.error, error, [{ text: 'OK', style: 'cancel' }]),
    );

  const badge = (
    <View style={styles.badge}>
      <QORIcon name="download" size={ScaledValue(44)} color={colors.white} />
    </View>
  );
  return (
    <GateNotice badge={badge} title={texts.title} text={texts.text}>
      <QeloButton onPress={openStore}>{texts.download}</QeloButton>
    </GateNotice>
  );
}

/**
 * Half the badge's size as radius turns its border into a circle.
 */
const styles = StyleSheet.create({
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: ScaledValue(3),
    borderColor: colors.warmYellow,
    borderRadius: BADGE_SIZE / 2,
  },
});
