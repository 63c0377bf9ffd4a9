import type { Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { glide } from '../motion/motion';

type TouchableProps = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** The content's opacity while pressed. */
  activeOpacity?: number;
  ref?: Ref<View>;
};

const styles = StyleSheet.create({ soft: glide('opacity', 120) });

/** The pressable around nearly every control: a button to screen readers unless told otherwise. */
export function TouchableOpacityEx({ style, activeOpacity = 0.6, ...rest }: TouchableProps) {
  return (
    <Pressable
      role="button"
      {...rest}
      style={({ pressed }) => [styles.soft, style, pressed && { opacity: activeOpacity }]}
    />
  );
}

/** Takes the place of a pressable whose content does not change while pressed. */
export function TouchableWithoutFeedbackEx({ activeOpacity: _, ...rest }: TouchableProps) {
  return <Pressable role="button" {...rest} />;
}
