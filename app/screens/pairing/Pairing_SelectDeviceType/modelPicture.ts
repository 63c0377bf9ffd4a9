/*
 * Picks the artwork for a model's tile from its profile, the dark flag and the coming-soon flag.
 */
import { type ImageAssetName, ImageAssets } from '#app/design/images/ImageAssets';
import { DeviceProfiles } from '#app/foundation/devices';

/** Zandor shows the other market's artwork: its two pictures were drawn the other way round. */
function modelPictureName(
  profile: string | undefined,
  isDark: boolean,
  isComingSoon: boolean,
): ImageAssetName {
  switch (profile) {
    case DeviceProfiles.ZARQ_3_PLUS:
      return isDark ? 'choose_zarq3_black_ca_light' : 'choose_zarq3_black_global';
    case DeviceProfiles.PELORA:
      // The coming-soon flag counts for this profile alone; the others ignore it.
      if (isComingSoon) {
        return isDark ? 'choose_cumbrel_black_comingsoon_global' : 'choose_cumbrel_black_comingsoon_ca_light';
      }
      return isDark ? 'choose_cumbrel_black_global' : 'choose_cumbrel_black_ca_light';
    // Also takes an undefined or unknown profile, so a tile still gets a picture.
    default:
      return isDark ? 'choose_zarq2_black_ca_light' : 'choose_zarq2_black_global';
  }
}

/**
 * Takes its parameters from modelPictureName, so the two signatures cannot differ.
 */
export const modelPicture = (...args: Parameters<typeof modelPictureName>) =>
  ImageAssets[modelPictureName(...args)];
