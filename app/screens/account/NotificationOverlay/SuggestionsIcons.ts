/*
 * Maps the icon names of feature suggestions to their pictures and gives the gradient logo for a
 * name that is missing or unknown.
 */
import { ImageAssets } from '#app/design/images/ImageAssets';

/** The pictures of feature suggestions by the icon names that notifications carry. */
export const SuggestionsIcons = {
  NOTIFICATION_ICON_SUGGESTION_BATTERY: ImageAssets.notification_background_battery,
  NOTIFICATION_ICON_SUGGESTION_FMV: ImageAssets.notification_background_fmv,
  NOTIFICATION_ICON_SUGGESTION_CLOUD: ImageAssets.notification_background_cloud,
  NOTIFICATION_ICON_SUGGESTION_USAGE: ImageAssets.notification_background_ut,
  NOTIFICATION_ICON_SUGGESTION_PAIR: ImageAssets.notification_background_logo_gradient,
} as const;

/**
 * Object.hasOwn keeps out inherited names: with a plain lookup "toString" would yield a function
 * instead of a picture.
 */
export const suggestionPicture = (icon?: string | null) =>
  icon && Object.hasOwn(SuggestionsIcons, icon)
    ? SuggestionsIcons[icon as keyof typeof SuggestionsIcons]
    : ImageAssets.notification_background_logo_gradient;
