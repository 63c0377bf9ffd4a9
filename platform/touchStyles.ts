import type { ViewStyle } from 'react-native';

/** The finger moves what lies here, and not the page. */
export const dragArea = { cursor: 'grab', touchAction: 'none', userSelect: 'none' } as unknown as ViewStyle;

/** Sideways the finger moves what lies here, up and down the page. */
export const sidewaysDragArea = { touchAction: 'pan-y' } as ViewStyle;

/** Stays in sight while the rest scrolls away under it. */
export const stickyHeader = { position: 'sticky', top: 0, zIndex: 1 } as unknown as ViewStyle;
