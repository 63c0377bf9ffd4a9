/*
 * Tells whether the phone runs Android at API level 32 or lower.
 */
import { phoneInfo } from '#platform/deviceInfo';

const ANDROID_12_API_LEVEL = 32;

export const checkIfIsAndroid12orLess = () =>
  phoneInfo.os === 'android' && phoneInfo.apiLevel <= ANDROID_12_API_LEVEL;
