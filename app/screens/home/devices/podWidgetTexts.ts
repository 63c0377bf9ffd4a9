/** Percent of the liquid that is left, in the steps that the drop has; any rest counts as some. */
export const shownVolume = (remainingVolume = 0) => Math.ceil(remainingVolume / 10) * 10;

/** Tenths of a watt, as people read them. */
export const wattText = (tenths = 0) => `${tenths / 10}w`;
