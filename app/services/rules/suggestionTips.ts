import { CustomerProperties } from '#app/foundation/customerProperties';

export type SuggestionTip = {
  /** What the backend sends, and what tells the rules apart. */
  type: string;
  /** Hours from the first vault to the tip. */
  hours?: number;
  /** The market's own hours for it. */
  tenantTrigger?: string;
};

export const ORDER_REMINDER = 'ORDER_REMINDER';

/** By the customer property that marks the feature as used. */
export const suggestionTips: Readonly<Record<string, SuggestionTip | undefined>> = {
  [CustomerProperties.ROZADEVAZA]: {
    type: 'SUGGESTIONS_ENABLE_ROZA_DE_VAZA',
    hours: 48,
    tenantTrigger: 'suggestions_enable_roza_de_vaza',
  },
  [CustomerProperties.FLAVOR4YOU]: { type: 'SUGGESTIONS_ENABLE_FLAVOUR_FOR_YOU', hours: 120 },
  [CustomerProperties.CLOUDCONTROL]: {
    type: 'SUGGESTIONS_ENABLE_CLOUD_CONTROL',
    hours: 60,
    tenantTrigger: 'suggestions_enable_cloud_control',
  },
  [CustomerProperties.DEVICEPAIR]: { type: 'SUGGESTIONS_PAIR', hours: 24, tenantTrigger: 'suggestions_pair' },
  [CustomerProperties.BATTERYSAVE]: {
    type: 'SUGGESTIONS_BATTERYSAVE',
    hours: 96,
    tenantTrigger: 'suggestions_batterysave',
  },
  [CustomerProperties.USAGE_TRACKER]: {
    type: 'SUGGESTIONS_USAGE_TRACKER',
    hours: 48,
    tenantTrigger: 'suggestions_usage_tracker',
  },
  [ORDER_REMINDER]: { type: 'ORDER_REMINDER_TIME_TO_RESTOCK_DATETIME' },
};
