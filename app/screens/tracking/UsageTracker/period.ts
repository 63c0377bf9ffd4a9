import moment, { type Moment } from 'moment';

/** The shown tab, with a date that lies in the day, the week or the month shown. */
export type Period = { tab: number; date: Moment };

export const tabs = [
  { titleKey: 'UT_DAY_LABEL', screenView: 'usage_tracker_daily', step: [1, 'day'] },
  { titleKey: 'UT_WEEK_LABEL', screenView: 'usage_tracker_weekly', step: [7, 'days'] },
  { titleKey: 'UT_MONTH_LABEL', screenView: 'usage_tracker_monthly', step: [1, 'month'] },
] as const;

export function moved({ tab, date }: Period, direction: 1 | -1): Period {
  const [amount, unit] = tabs[tab]?.step ?? tabs[0].step;
  return {
    tab,
    date: moment(date)
      .startOf('day')
      .add(direction * amount, unit),
  };
}
