/*
 * Shows that there is no connection and lets the user try to start the app again. A press only
 * sets a timer; when it fires, the network is checked and the app is started if the internet can
 * be reached. The busy state spans the delay and the attempt, and ends however the attempt went.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { GradientBorder } from '#app/design/gradients/GradientBorder';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { appStart } from '#app/foundation/appStart';
import { useNavigationAppear } from '#platform/navigation';
import { reachability } from '#platform/reachability';
import { splash } from '#platform/splash';
import { BADGE_SIZE, GateNotice } from '../GateNotice';

/**
 * Counted from the latest press: presses at 0, 200 and 400 ms lead to one attempt at 900 ms.
 */
const RETRY_DELAY_MS = 500;

const texts = {
  title: 'OOPS!',
  text: 'In order to access this you need to be connected to the internet. Please check your connection and try again.',
  retry: 'RETRY',
};

export function Offline({ componentId }: { componentId: string }) {
  const [loading, setLoading] = useState(false);
  // A ref keeps the timer's id across renders, so the next press or the unmounting can cancel it.
  const attempt = useRef<ReturnType<typeof setTimeout>>(undefined);

  useNavigationAppear(componentId, { onAppear: splash.hide });
  // A timer left running would start the app again from a screen that is already gone.
  useEffect(() => () => clearTimeout(attempt.current), []);

  const startAgain = async () => {
    try {
      const { isConnected, isInternetReachable } = await reachability.fetch();
      // Both flags are needed, because a device can be on a network that has no way to the
      // internet. A value that is not known yet counts as no.
      if (isConnected && isInternetReachable) await appStart.again();
    } catch {
      // The button is there for another attempt.
    }
    // Stands after the catch, so the button is freed when offline, after a failure and after a
    // start alike.
    setLoading(false);
  };

  /** Several presses in a row make one attempt. */
  const retry = () => {
    setLoading(true);
    // Drops the pending attempt before the next one is set; without this each press would bring
    // its own.
    clearTimeout(attempt.current);
    attempt.current = setTimeout(startAgain, RETRY_DELAY_MS);
  };

  const badge = (
    <GradientBorder
      gradientProps={{ colors: ['#E48318', '#EEB300'], locations: [0, 1], useAngle: true, angle: 130 }}
      borderWidth={ScaledValue(3)}
      borderRadius={BADGE_SIZE / 2}
    >
      <View style={styles.badge}>
        <QORIcon name="offline" size={ScaledValue(44)} color={colors.white} />
      </View>
    </GradientBorder>
  );
  return (
    <GateNotice badge={badge} title={texts.title} text={texts.text}>
      <QeloButton buttonType={QeloButtonTypes.Secondary} loading={loading} onPress={retry}>
        {texts.retry}
      </QeloButton>
    </GateNotice>
  );
}

const styles = StyleSheet.create({
  badge: { width: BADGE_SIZE, height: BADGE_SIZE, alignItems: 'center', justifyContent: 'center' },
});
