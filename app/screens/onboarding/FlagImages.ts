import { ImageAssets } from '#app/design/images/ImageAssets';
import type { ImageSource } from '#app/design/images/imageFile';

/** The flags of the countries that have a market, by country code. */
export const FlagImages: Partial<Record<string, ImageSource>> = {
  CA: ImageAssets.flag_ca,
  GB: ImageAssets.flag_uk,
  DE: ImageAssets.flag_de,
  ZA: ImageAssets.flag_sa,
};
