import background from '#app/_assets/images/bg_rect.png?no-inline';
import logo from '#app/_assets/images/DoZizuLogo.png?no-inline';
import canada from '#app/_assets/images/flag_ca.webp?no-inline';
import germany from '#app/_assets/images/flag_de.webp?no-inline';
import france from '#app/_assets/images/flag_fr.webp?no-inline';
import ireland from '#app/_assets/images/flag_ie.webp?no-inline';
import southAfrica from '#app/_assets/images/flag_sa.png?no-inline';
import unitedKingdom from '#app/_assets/images/flag_uk.webp?no-inline';

/** What a new phone shows first; the list of all pictures is long and comes with the screens that need it. */
export const FirstPictures = {
  my_qelo_logo: { uri: logo },
  bg_rect: { uri: background },
  flag_ca: { uri: canada },
  flag_uk: { uri: unitedKingdom },
  flag_de: { uri: germany },
  flag_fr: { uri: france },
  flag_ie: { uri: ireland },
  flag_sa: { uri: southAfrica },
};
