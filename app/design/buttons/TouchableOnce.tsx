/*
 * Gives both pressables the same guard against repeated presses, with the time kept per mounted
 * control.
 */
import { TouchableOpacityEx, TouchableWithoutFeedbackEx } from './TouchableOpacityEx';
import { withPreventDoublePress } from './withPreventDoublePress';

export const TouchableOnce = withPreventDoublePress(TouchableOpacityEx);
export const TouchableOnceWithoutFeedback = withPreventDoublePress(TouchableWithoutFeedbackEx);
