/**
 * Holds the app's package name, the prefix of the intro screen ids.
 */
export const APP_PACKAGE_NAME = 'com.qor.dozizu.mobile';
