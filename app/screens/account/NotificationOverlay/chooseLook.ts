/*
 * Decides how a notification's card looks: its picture, background, text colours and an optional
 * gradient. The category picks the case, or the type where no category is given; suggestions then
 * look at their icon, and whatever has no case of its own shows the device. The result is plain
 * data that the banner draws.
 */
import type { GradientSettings } from '#app/design/gradients/gradientImage';
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_CA_LIGHT,
  IMAGE_TYPE_NOTIFICATION_BACKGROUND,
} from '#app/design/images/DeviceImageRegistry';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors } from '#app/design/tokens';
import type { NotificationUserInfo } from '#app/foundation/store/records';
import { NotificationCategories } from '#app/services/notifications/notificationVocabulary';
import { suggestionPicture } from './SuggestionsIcons';

const slanted = (from: string, to: string): GradientSettings => ({
  colors: [from, to],
  useAngle: true,
  angle: 93,
});
/**
 * Made once, so repeated calls hand out the same settings and colour list.
 */
const firmwareGradient = slanted('#5709A4', colors.violet);
const errorGradient = slanted('#79162B', colors.oldBrick);

/**
 * The gradient is named even though it is undefined, so that callers can read look.gradient on
 * each result without a type check.
 */
const onWhite = { card: colors.white, title: colors.xoltBlack, body: colors.charcoal, gradient: undefined };
const onColor = { title: colors.white, body: colors.white };

function devicePicture({ deviceColor, deviceType }: NotificationUserInfo) {
  // Without a colour there is no device image to look up, so the plain logo stands in.
  if (!deviceColor) return ImageAssets.notification_background_logo;
  return getImageFromDeviceColor(
    deviceColor,
    IMAGE_TYPE_NOTIFICATION_BACKGROUND,
    true,
    IMAGE_MARKET_TYPE_CA_LIGHT,
    deviceType,
  );
}

/** The picture and the colours of a notification's card. */
export function chooseLook(userInfo: NotificationUserInfo) {
  // The type counts only where category is null or undefined: an error with the type SUGGESTIONS
  // still looks like an error.
  switch (userInfo.category ?? userInfo.type) {
    case NotificationCategories.SUGGESTIONS:
      return { ...onWhite, picture: suggestionPicture(userInfo.icon) };
    case NotificationCategories.FIRMWARE_UPDATE:
      return {
        ...onColor,
        card: colors.violet,
        gradient: firmwareGradient,
        picture: ImageAssets.notification_background_firmware,
      };
    case NotificationCategories.DEVICE_ERROR:
      return {
        ...onColor,
        card: colors.oldBrick,
        gradient: errorGradient,
        picture: ImageAssets.notification_background_error,
      };
    default:
      // BATTERY, for one, ends up here and shows the device in its own colour.
      return { ...onWhite, picture: devicePicture(userInfo) };
  }
}
