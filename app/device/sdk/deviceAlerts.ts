/*
 * Sends alert, goal and search settings to one device and hands back a pair of answer and error
 * instead of throwing. The calls go through `timed`, so a silent device becomes an error after ten
 * seconds, except for `setFindVapeConfig`, which waits without a limit.
 */
import { VindelSDK } from '#platform/deviceSdk';
import { awaited, timed } from './calls';

export const setBatteryAlertThreshold = (deviceAddress: string, threshold: number) =>
  timed(() => VindelSDK.setBatteryAlertThreshold(deviceAddress, threshold));

export const setBatteryAlertType = (deviceAddress: string, alertType: number) =>
  timed(() => VindelSDK.setBatteryAlertType(deviceAddress, alertType));

export const previewBatteryAlert = (deviceAddress: string) =>
  timed(() => VindelSDK.previewBatteryAlert(deviceAddress));

export const setUsageGoal = (deviceAddress: string, dailyPuffLimit: number) =>
  timed(() => VindelSDK.setUsageGoal(deviceAddress, dailyPuffLimit));

export const setUsageAlertType = (deviceAddress: string, alertType: number) =>
  timed(() => VindelSDK.setUsageAlertType(deviceAddress, alertType));

/**
 * Only a plain true is sent as 1. The text 'true' or the number 1 goes out as 0, and `third` is
 * passed on untouched.
 */
export const setRunCycle = (deviceAddress: string, enabled: unknown, third: unknown) =>
  timed(() => VindelSDK.setRunCycle(deviceAddress, enabled === true ? 1 : 0, third));

export const previewUsageAlert = (deviceAddress: string) =>
  timed(() => VindelSDK.previewUsageAlert(deviceAddress));

export const setFindVapeConfig = (
  deviceProfile: string,
  deviceAddress: string,
  enabled: boolean,
  seconds: number,
) => awaited(() => VindelSDK.setFindVapeConfig(deviceProfile, deviceAddress, enabled, seconds));
