import type { ActionContext } from './actionContext';

/** Filled at start-up: what pressing a notification does is known further up. */
export const notificationHooks = {
  runAction: async (_context: ActionContext): Promise<void> => {},
};
