/*
 * Shows the paired device as locked until the user slides to unlock it, then closes the modal. The
 * slide sends the command to the device, and its callbacks decide what follows: success swaps the
 * picture and starts a short wait before the dismissal, failure lets the slider go back. `isOpen`
 * follows the slider, while `isUnlocked` waits for the device to confirm, so the two differ while
 * a command is under way.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, Vibration, View } from 'react-native';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { glide } from '#app/design/motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { setLockInfo } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useLifetime } from '#app/navigation/useLifetime';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { UnlockSlider } from './UnlockSlider';

const FADE_MS = 150;
/**
 * Time to see the unlocked picture after its fade: the modal closes 150 + 300 = 450 ms after the
 * change.
 */
const LOOK_MS = 300;

/**
 * Without a `modalComponentId` the screen dismisses itself by its own id.
 */
type Props = { componentId: string; modalComponentId?: string; currentDevice: DeviceRecord };

/** Has the user unlock the device that was just paired. */
export function Pairing_DeviceLocked({ componentId, modalComponentId = componentId, currentDevice }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [isUnlocked, setIsUnlocked] = useState(false);
  // Lets the closing run once, even if success is reported again.
  const isLeaving = useRef(false);
  const lifetime = useLifetime();

  useNavigationAppear(componentId, { onAppear: splash.hide });

  // The lifetime is asked twice, because the screen may also go away during the 450 ms.
  const showUnlocked = () => {
    if (lifetime.aborted || isLeaving.current) return;
    isLeaving.current = true;
    setIsUnlocked(true);
    setTimeout(() => {
      if (!lifetime.aborted) void Navigation.dismissModal(modalComponentId);
    }, FADE_MS + LOOK_MS);
  };

  // Moves the slider to its open end at once, without waiting for the device.
  const unlock = () => {
    setIsOpen(true);
    // The default type applies only when the record has `undefined` there; `null` would be passed
    // on.
    const { type = DeviceProfiles.ZARQ_2_PLUS, deviceAddress } = currentDevice;
    // The phone vibrates right away, but the picture waits for running interactions, so its fade
    // does not compete with the slider's movement.
    const onSuccess = () => {
      Vibration.vibrate();
      runAfterInteractions(showUnlocked);
    };
    // Failure touches nothing but `isOpen`: the slider returns and, as it was not disabled, can be
    // used for another try.
    setLockInfo(type, deviceAddress, false, onSuccess, () => setIsOpen(false));
  };

  return (
    <RectView dynamicTheme>
      <Header transparentBackground>
        <BrandLogo />
      </Header>
      <Text role="heading" aria-level={1} style={styles.title}>
        Unlock your Device
      </Text>
      <View style={styles.device}>
        <Image source={ImageAssets.device_paired_locked} resizeMode="contain" style={styles.picture} />
        <View style={[StyleSheet.absoluteFill, glide('opacity', FADE_MS), { opacity: isUnlocked ? 1 : 0 }]}>
          <Image source={ImageAssets.device_paired_unlocked} resizeMode="contain" style={styles.picture} />
        </View>
      </View>
      <View style={styles.slider}>
        <UnlockSlider
          isOpen={isOpen}
          isDisabled={isUnlocked}
          onOpen={unlock}
          onClose={() => setIsOpen(false)}
        />
      </View>
    </RectView>
  );
}

/**
 * Both pictures are absolute and fill the same box, so the unlocked one fades in exactly over the
 * other.
 */
const styles = StyleSheet.create({
  title: {
    marginTop: ScaledValue(12),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
    textAlign: 'center',
  },
  device: { flex: 1, marginVertical: ScaledValue(20) },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  slider: { alignItems: 'center', paddingBottom: ScaledValue(48) },
});
