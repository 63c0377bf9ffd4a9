import { createEmitter } from '#platform/emitter';

export const WHEEL_STARTED = 1000;
export const WHEEL_STOPPED = 3000;

/** The movements of every wheel on screen. */
export const wheelSwipes = createEmitter<[{ what: typeof WHEEL_STARTED | typeof WHEEL_STOPPED }]>();
