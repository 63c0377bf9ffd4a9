/*
 * Describes the kinds of data that can be exported as rows of content keys and analytics names,
 * and toggles items in a selection. Toggling returns a new array and leaves the given one alone:
 * taking 'USER' out of ['USER', 'USAGE'] and putting it back gives ['USAGE', 'USER'].
 */
import type { ContentKey } from '#app/content/aemData';
import { Events } from '#app/services/analytics/events';

export type ExportType = 'USER' | 'USAGE' | 'DEVICE';

type ExportTypeOption = {
  id: ExportType;
  /** Content keys of the row. */
  label: ContentKey;
  infoKey: ContentKey;
  /**
   * In each row the same event name as accordionOpenAnalytics; only closing has a name of its own.
   */
  data_type: string;
  accordionOpenAnalytics: string;
  accordionCloseAnalytics: string;
};

/** What can be exported, in the order in which it is offered. */
export const exportTypeOptions: readonly ExportTypeOption[] = [
  {
    id: 'USER',
    label: 'DOWNLOAD_DATA_OPTION_1_CHECKBOX',
    infoKey: 'DOWNLOAD_DATA_OPTION_1_INFO',
    data_type: Events.USER_DATA,
    accordionOpenAnalytics: Events.USER_DATA,
    accordionCloseAnalytics: Events.USER_DATA_CLOSE,
  },
  {
    id: 'USAGE',
    label: 'DOWNLOAD_DATA_OPTION_2_CHECKBOX',
    infoKey: 'DOWNLOAD_DATA_OPTION_2_INFO',
    data_type: Events.DEVICE_USAGE_DATA,
    accordionOpenAnalytics: Events.DEVICE_USAGE_DATA,
    accordionCloseAnalytics: Events.DEVICE_USAGE_DATA_CLOSE,
  },
  {
    id: 'DEVICE',
    label: 'DOWNLOAD_DATA_OPTION_3_CHECKBOX',
    infoKey: 'DOWNLOAD_DATA_OPTION_3_INFO',
    data_type: Events.DEVICE_DATA,
    accordionOpenAnalytics: Events.DEVICE_DATA,
    accordionCloseAnalytics: Events.DEVICE_DATA_CLOSE,
  },
];

/** Keeps the order in which things were chosen. */
export const toggleItemsInArray = <Item>(items: readonly Item[], item: Item): Item[] =>
  items.includes(item) ? items.filter((other) => other !== item) : [...items, item];
