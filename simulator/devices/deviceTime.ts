const UNSET_CLOCK = 'Sun Feb 07 06:28:15 GMT+0000 2106';

/** As devices write the time; null for one that does not know it. */
export function writeDeviceTime(time: number | null): string {
  if (time === null) return UNSET_CLOCK;
  const [weekday, month, day, year, hours, zone] = String(new Date(time)).split(' ');
  return `${weekday} ${month} ${day} ${hours} ${zone} ${year}`;
}
