/*
 * Draws a simulated camera image as one SVG: a room, and in front of it a person whose size,
 * colours and hair follow the scene. A photo scene adds a sheet of paper and clips the person to
 * it, a blurred one filters the whole drawing, and an empty one leaves the room alone.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, ClipPath, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop, Svg } from 'react-native-svg';
import type { CameraScene } from './cameraView';

/**
 * Scenes not listed here are drawn at size 1.
 */
const sizes: Partial<Record<CameraScene, number>> = { close: 1.7, minor: 0.86, photo: 0.7 };

/**
 * The figure is drawn around its own origin, which the transform puts at 195, 422, the middle of
 * the 390 by 844 view box, so scaling keeps the face centred. The head is 196 units wide: about
 * 333 at size 1.7, and about 137 at 0.7, which fits the 222 wide photo.
 */
function Person({ scene }: { scene: CameraScene }) {
  const size = sizes[scene] ?? 1;
  const isYoung = scene === 'minor';
  const hair = isYoung ? '#7a5230' : '#3b2a22';
  return (
    <G transform={`translate(195 422) scale(${size})`}>
      <Path
        d="M-190 900v-440c0-170 70-222 190-222s190 52 190 222v440z"
        fill={isYoung ? '#4f8f6b' : '#3d566e'}
      />
      <Path d="M-38 110h76v110c0 30-76 30-76 0z" fill="#c98f70" />
      <Ellipse cx={0} cy={-8} rx={98} ry={130} fill="#e0aa88" />
      <Path
        d={
          isYoung
            ? 'M-102 0c-14-112 34-158 102-158s116 46 102 158c-10-46-22-70-40-84-40 16-96 12-124-4-20 18-32 42-40 88z'
            : 'M-101-6c-12-104 30-146 101-146s113 42 101 146c-6-36-14-58-28-74-44 10-102 10-146 0-14 16-22 38-28 74z'
        }
        fill={hair}
      />
      <Circle cx={-38} cy={-4} r={7} fill="#2b211d" />
      <Circle cx={38} cy={-4} r={7} fill="#2b211d" />
      <Path
        d="M-54-28q16-10 32 0M22-28q16-10 32 0"
        stroke={hair}
        strokeWidth={6}
        strokeLinecap="round"
        fill="none"
      />
      <Path d="M0 4q-10 30 4 34" stroke="#b87d5f" strokeWidth={5} strokeLinecap="round" fill="none" />
      <Path d="M-30 68q30 20 60 0" stroke="#a6524a" strokeWidth={7} strokeLinecap="round" fill="none" />
    </G>
  );
}

/** What the front camera sees. */
export function CameraPicture({ scene }: { scene: CameraScene }) {
  // Set on the swaying view, so the room blurs along with the person.
  const blur = scene === 'blurred' ? ({ filter: 'blur(14px)' } as ViewStyle) : null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.picture]} aria-hidden>
      <View style={[styles.sway, blur]}>
        <Svg width="100%" height="100%" viewBox="0 0 390 844" preserveAspectRatio="xMidYMid slice">
          <Defs>
            <LinearGradient id="camera-room" x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor="#b9c4c6" />
              <Stop offset="1" stopColor="#6f7d84" />
            </LinearGradient>
            <ClipPath id="camera-photo">
              <Rect x={84} y={242} width={222} height={396} />
            </ClipPath>
          </Defs>
          <Rect x={-100} y={-100} width={590} height={1044} fill="url(#camera-room)" />
          <Rect x={262} y={90} width={150} height={230} rx={4} fill="#dfe9ec" opacity={0.7} />
          {scene === 'photo' && <Rect x={72} y={230} width={246} height={420} rx={6} fill="#f6f3ec" />}
          {scene !== 'nobody' && (
            <G clipPath={scene === 'photo' ? 'url(#camera-photo)' : undefined}>
              <Person scene={scene} />
            </G>
          )}
        </Svg>
      </View>
    </View>
  );
}

/**
 * The swaying view reaches 8 pixels past each edge and moves at most 4, so the shift uncovers no
 * border, and the clipped parent hides the excess. The first and last keyframes are equal, which
 * lets the loop restart without a jump.
 */
const styles = StyleSheet.create({
  picture: { overflow: 'hidden' },
  // Nobody holds a phone quite still.
  sway: {
    position: 'absolute',
    top: -8,
    right: -8,
    bottom: -8,
    left: -8,
    animationKeyframes: [
      {
        '0%': { transform: 'translate(0px, 0px)' },
        '30%': { transform: 'translate(3px, -4px)' },
        '65%': { transform: 'translate(-4px, 2px)' },
        '100%': { transform: 'translate(0px, 0px)' },
      },
    ],
    animationDuration: '5s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});
