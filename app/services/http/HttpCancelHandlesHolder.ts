export type CancelHandle = { requestId: string; cancel(reason: string): void };

let handles: readonly CancelHandle[] = [];

/** How to cancel each pending request, whether it is being sent or waits for its next attempt. */
export const HttpCancelHandlesHolder = {
  get: () => handles,
  set(list: readonly CancelHandle[]) {
    handles = list;
  },
  add(handle: CancelHandle) {
    handles = [...handles, handle];
  },
  delete(requestId: string) {
    handles = handles.filter((handle) => handle.requestId !== requestId);
  },
};
