import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import pinScaleDown from '#app/_assets/videos/pin_scale_down.mp4';
import pinScaleUp from '#app/_assets/videos/pin_scale_up.mp4';
import pinScaledDownLoop from '#app/_assets/videos/pin_scaled_down_loop.mp4';
import pinSecured from '#app/_assets/videos/pin_secured.mp4';
import pinSplashLoop from '#app/_assets/videos/pin_splash_loop.mp4';
import { Video } from '#platform/media';

type Clip = { address: string; repeat?: boolean };

/** Each scene's clips follow one another; the last one loops or stands. */
const scenes = {
  welcome: [{ address: pinSplashLoop, repeat: true }],
  form: [{ address: pinScaleDown }, { address: pinScaledDownLoop, repeat: true }],
  closing: [{ address: pinScaleUp }],
  secured: [{ address: pinSecured }],
} satisfies Record<string, readonly Clip[]>;

type VaultFilmProps = { scene: keyof typeof scenes; style?: StyleProp<ViewStyle> };

/** The moving lock behind the vault's forms. */
export function VaultFilm({ scene, style }: VaultFilmProps) {
  const clips: readonly Clip[] = scenes[scene];
  const [shown, setShown] = useState<readonly Clip[]>(() => clips.slice(0, 1));
  const current = shown.at(-1);

  // The last picture of the clip before stays below, so that nothing flickers while the next one loads.
  const show = (next: Clip | undefined) => {
    if (next) setShown((before) => [...before.filter((clip) => clip !== next).slice(-1), next]);
  };
  if (current && !clips.includes(current)) show(clips[0]);

  return (
    <View style={[styles.film, style]} aria-hidden>
      {shown.map((clip) => (
        <Video
          key={clip.address}
          source={clip.address}
          repeat={clip.repeat}
          paused={clip !== current}
          muted
          resizeMode="cover"
          onEnd={() => clip === current && show(clips[clips.indexOf(clip) + 1])}
          style={StyleSheet.absoluteFill}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Bound to the top, so that the lock stands at the same place above the forms on every screen.
  film: { position: 'absolute', top: 0, left: 0, width: '100%', aspectRatio: 480 / 1040, minHeight: '100%' },
});
