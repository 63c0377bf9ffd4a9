/**
 * Keeps overlay ids in the order they were pushed, so pop takes the newest; getOverlaysId hands
 * out the live array, not a copy.
 */
let overlayIds: string[] = [];

export const NotificationOverlayHolder = {
  getOverlaysId: () => overlayIds,
  pushOverlayId(id: string) {
    overlayIds.push(id);
  },
  popOverlayId: () => overlayIds.pop(),
  removeOverlayId(id: string) {
    const index = overlayIds.indexOf(id);
    if (index >= 0) overlayIds.splice(index, 1);
  },
  resetOverlaysId() {
    overlayIds = [];
  },
};
