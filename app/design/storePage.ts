import { APP_PACKAGE_NAME } from '#app/foundation/appPackage';

/** The application's page in the phone's store. */
export const PLAYSTORE_APP_URL = `market://details?id=${APP_PACKAGE_NAME}`;
