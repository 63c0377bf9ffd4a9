/*
 * Takes `hitSlop` out of the props of the web pressables and turns it into a hit area drawn among
 * their children.
 */
import type { ComponentType, Ref } from 'react';
import {
  type PressableProps,
  type TouchableOpacityProps,
  type View,
  Pressable as WebPressable,
  TouchableOpacity as WebTouchableOpacity,
} from 'react-native-web';
import { withHitArea } from './hitArea';

type WithRef<Props> = Props & { ref?: Ref<View> };

export function Pressable({ hitSlop, children, ...rest }: WithRef<PressableProps>) {
  // A children function is wrapped and not called here, so it still receives the press state
  // whenever the web component renders it.
  const content: PressableProps['children'] =
    typeof children === 'function'
      ? (state) => withHitArea(hitSlop, children(state))
      : withHitArea(hitSlop, children);
  return <WebPressable {...rest}>{content}</WebPressable>;
}

export function TouchableOpacity({ hitSlop, children, ...rest }: WithRef<TouchableOpacityProps>) {
  const Touchable = WebTouchableOpacity as ComponentType<WithRef<TouchableOpacityProps>>;
  return <Touchable {...rest}>{withHitArea(hitSlop, children)}</Touchable>;
}
