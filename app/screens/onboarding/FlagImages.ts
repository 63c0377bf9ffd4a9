import { FirstPictures } from '#app/design/images/firstPictures';
import type { ImageSource } from '#app/design/images/imageFile';

/** The flags of the countries that have a market, by country code. */
export const FlagImages: Partial<Record<string, ImageSource>> = {
  CA: FirstPictures.flag_ca,
  GB: FirstPictures.flag_uk,
  DE: FirstPictures.flag_de,
  FR: FirstPictures.flag_fr,
  IE: FirstPictures.flag_ie,
  ZA: FirstPictures.flag_sa,
};
