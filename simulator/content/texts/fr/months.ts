/**
 * The twelve month names in calendar order, parted by single spaces; registration.ts passes the
 * whole string to monthTexts, so order and spacing matter.
 */
export const months = 'janvier février mars avril mai juin juillet août septembre octobre novembre décembre';
