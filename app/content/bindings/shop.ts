/*
 * Declares from which pages and components the shop's favourites and flavour screens take their
 * texts. It is plain data: bindingsOf finds an entry by its screen, and buildAEMComponents looks
 * up the entry's pages before it reads the keys.
 */
import type { ContentBinding } from './contentBinding';

/**
 * The const assertion keeps each name a literal, so it becomes part of ContentKey; a table widened
 * to plain strings would lose that check on key names.
 */
export const shopBindings = [
  {
    screens: ['Shop_Favourites'],
    pages: ['HOMEPAGE'],
    keys: {},
    renamed: { HEALTH_WARNING_FAVOURITES: ['HOMEPAGE', 'HEALTH_WARNING'] },
  },
  {
    screens: ['Shop_Favourites_OptIn', 'Shop_Favourites_HowToDisable'],
    pages: ['FAVOURITES_OPTIN'],
    keys: {
      FAVOURITES_OPTIN: [
        'FLAV_FAV_BODY',
        'FLAV_FAV_BTN_ENABLE',
        'FLAV_FAV_CONTENT',
        'FLAV_FAV_HEADER',
        'FLAV_FAV_LINK_MANAGE_DATA',
        'FLAV_FAV_MD_CONTENT',
        'FLAV_FAV_MD_HEADER',
        'FLAV_FAV_MD_STEP1',
        'FLAV_FAV_MD_STEP2',
        'FLAV_FAV_MD_STEP3',
        'FLAV_FAV_POWERED_BY',
      ],
    },
  },
  {
    screens: ['Shop_FlavourForYou_OptIn', 'Shop_FlavourForYou_HowToDisable'],
    pages: ['FFY_OPTIN'],
    keys: {
      FFY_OPTIN: [
        'FLAV_FOR_YOU_BODY',
        'FLAV_FOR_YOU_BTN_ENABLE',
        'FLAV_FOR_YOU_CONTENT',
        'FLAV_FOR_YOU_HEADER',
        'FLAV_FOR_YOU_LINK_MANAGE_DATA',
        'FLAV_FOR_YOU_MD_CONTENT',
        'FLAV_FOR_YOU_MD_HEADER',
        'FLAV_FOR_YOU_MD_STEP1',
        'FLAV_FOR_YOU_MD_STEP2',
        'FLAV_FOR_YOU_MD_STEP3',
        'FLAV_FOR_YOU_POWERED_BY',
      ],
    },
  },
] as const satisfies readonly ContentBinding[];
