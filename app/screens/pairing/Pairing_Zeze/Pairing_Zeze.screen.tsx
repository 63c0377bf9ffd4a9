/*
 * Guides the user through putting the device in pairing mode and then lets the device run its
 * check, whose result comes back as an SDK event and not from startZeze. The button starts verify,
 * which needs a session and a tenant URL; a success event shows the verified cover for a moment
 * and opens device selection as a modal, while failure or timeout stops the check and pushes the
 * failure screen. The check state decides whether a cover lies over the instructions. Work that
 * waits looks at the screen's lifetime before it goes on.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { startZeze, stopZeze } from '#app/device/sdk/deviceUpdates';
import { pushModalScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { vindelEvents } from '#platform/deviceSdk';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { askNearbyDevices } from '../askNearbyDevices';
import type { PairingOutcome } from '../Pairing_SelectDevice/pairing';
import { PairingAnimation } from '../PairingAnimation';
import { PairingModeView } from '../PairingModeView';

const VERIFIED_MS = 1500;

/**
 * Kept as const so that each label is a known content key and each motion an exact value, which
 * textOf and PairingAnimation can be checked against. The otherwise text is the fallback for a
 * missing label.
 */
const checks = {
  verifying: { motion: 'pairing', label: 'PAIRING_ZEZE_VERIFYING_LABEL', otherwise: 'Verifying' },
  verified: { motion: 'complete', label: 'PAIRING_ZEZE_VERIFIED_LABEL', otherwise: 'Verified' },
} as const;

/** Has the device itself check its user's age before it can be paired. */
export function Pairing_Zeze({
  componentId,
  modalComponentId = componentId,
  aemData,
  tenant,
}: ScreenProps & { modalComponentId?: string }) {
  // Null shows the instructions without a cover.
  const [check, setCheck] = useState<keyof typeof checks | null>(null);
  const lifetime = useLifetime();

  const fail = () => {
    // The cover is taken off first, so the instructions are free again when the user returns from
    // the failure screen.
    setCheck(null);
    stopZeze();
    pushStackScreen(componentId, Screens.Pairing_ZezeFailure);
  };

  const finish: PairingOutcome = (isPaired) => {
    // An outcome without a paired device does nothing here, so this screen stays open for another
    // try.
    if (isPaired) void Navigation.dismissModal(modalComponentId);
  };

  const succeed = () => {
    setCheck('verified');
    setTimeout(() => {
      // The user may leave during the 1500 ms that the verified cover is shown. Without this test
      // the selection would open over whatever screen came next.
      if (lifetime.aborted) return;
      const props = { onClose: finish, actionSource: 'zeze' };
      void pushModalScreen(Screens.Pairing_SelectDevice, undefined, props);
    }, VERIFIED_MS);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the answers lead to never changes.
  useEffect(() => {
    // A device that was unlocked earlier counts as a success, and a timeout as a failure. The
    // listeners are set on mounting, before the button can start a check, so an early answer is
    // not missed.
    const subscriptions = [
      vindelEvents.addListener('onZezeSuccess', succeed),
      vindelEvents.addListener('onZezeAlreadyUnlocked', succeed),
      vindelEvents.addListener('onZezeFailure', fail),
      vindelEvents.addListener('onZezeTimeout', fail),
    ];
    return () => {
      // Listeners left behind would still call succeed or fail for a screen that is gone, and a
      // second visit would then react twice.
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      const leave = () => void Navigation.dismissModal(componentId);
      // The permissions are asked for once the opening interactions are over, and askNearbyDevices
      // gets leave as its way to close the screen.
      runAfterInteractions(() =>
        askNearbyDevices(['bluetoothAdvertise', 'bluetoothScan', 'bluetoothConnect'], leave),
      );
    },
  });

  const verify = async () => {
    setCheck('verifying');
    const [session] = await getUser();
    // Reading the user takes time in which the screen can be closed; the check must not be started
    // on the device after that.
    if (lifetime.aborted) return;
    const { ZEZE_URL } = tenant.urls;
    // A missing URL, user id or token leads to the same failure screen as a failed check. An error
    // from getUser is not looked at apart, since without a session this test fails too.
    if (ZEZE_URL && session?.user?.id && session.token) startZeze(ZEZE_URL, session.user.id, session.token);
    else fail();
  };

  const textOf = (key: keyof typeof aemData, otherwise = '') => getAemRawTextLabel(aemData[key], otherwise);

  return (
    <View style={styles.screen}>
      <PairingModeView
        film="Step_zeze.mp4"
        header={textOf('PAIRING_ADD_NEW_DEVICE')}
        title={textOf('PAIRING_PAIR_YOUR_DEVICE')}
        hints={[
          textOf('PAIRING_PRESS_BUTTON_FIVE_TIMES'),
          textOf('PAIRING_ZEZE_PAIRING_TITLE', 'Your device LED should glow yellow'),
        ]}
        notice={textOf(
          'PAIRING_ZEZE_PAIRING_CONTENT',
          'Make sure to keep your device close to your phone during the pairing process.',
        )}
        button={getAemRawCtaItemLabel(aemData.PAIRING_ZEZE_BTN_LED_YELLOW, 'MY DEVICE LED IS YELLOW')}
        onBack={() => void Navigation.pop(componentId)}
        onNext={verify}
      />
      {check && (
        <View style={[StyleSheet.absoluteFill, styles.cover]} aria-live="polite">
          <PairingAnimation motion={checks[check].motion} />
          <Text style={styles.label}>{textOf(checks[check].label, checks[check].otherwise)}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * The cover fills the screen, and its zIndex lifts it above the instructions, which stay mounted
 * beneath it and show faintly through.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  cover: {
    zIndex: 3,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(24),
    backgroundColor: 'rgba(29, 29, 27, 0.94)',
  },
  label: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(20),
    lineHeight: ScaledLine(26),
    color: colors.white,
  },
});
