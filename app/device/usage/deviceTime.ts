import moment from 'moment';

const DEVICE_TIME_FORMAT = 'ddd MMM DD HH:mm:ss [GMT]ZZ YYYY';
const DEVICE_TIME = /^(\w{3}) (\w{3}) (\d\d) \d\d:\d\d:\d\d GMT([+-])(\d\d)(\d\d) (\d{4})$/;
const TEXT_LENGTH = 'Thu Feb 01 11:32:24 GMT+0000 2024'.length;
const CLOCK_START = 'Thu Feb 01 '.length;
const CLOCK_END = 'Thu Feb 01 11:32:24'.length;
const ZERO = 48;
const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const MINUTE_MS = 60_000;
const CLOCK_NEVER_SET = Date.UTC(2106, 0);

/** The day that was read last: what stands around the clock time, and when that day began. */
let lastDay = { head: '', tail: '', start: 0 };

/**
 * Epoch milliseconds of a device time text, or null when it does not read as valid.
 * Not by the date library, since a history holds tens of thousands of these, most of them from the same day.
 */
export function parseDeviceTime(text: string | null | undefined): number | null {
  if (!text) return null;
  const { head, tail, start } = lastDay;
  if (text.length === TEXT_LENGTH && text.slice(0, CLOCK_START) === head && text.slice(CLOCK_END) === tail) {
    const time = clockTime(text);
    return time === null ? null : start + time;
  }
  return readDay(text) ? parseDeviceTime(text) : null;
}

function readDay(text: string): boolean {
  const match = DEVICE_TIME.exec(text);
  if (!match) return false;
  const [, weekday, monthName = '', dayOfMonth, sign, hours, minutes, year] = match;
  const month = MONTHS.indexOf(monthName);
  const day = new Date(Date.UTC(Number(year), month, Number(dayOfMonth)));
  if (month < 0 || day.getUTCDate() !== Number(dayOfMonth) || WEEKDAYS[day.getUTCDay()] !== weekday)
    return false;
  const offset = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1);
  const start = day.getTime() - offset * MINUTE_MS;
  lastDay = { head: text.slice(0, CLOCK_START), tail: text.slice(CLOCK_END), start };
  return true;
}

/** Milliseconds since midnight of the "HH:mm:ss" in the text; null when it is not exactly there. */
function clockTime(text: string): number | null {
  const digit = (place: number) => {
    const value = text.charCodeAt(CLOCK_START + place) - ZERO;
    return value >= 0 && value <= 9 ? value : Number.NaN;
  };
  const hour = digit(0) * 10 + digit(1);
  const minute = digit(3) * 10 + digit(4);
  const second = digit(6) * 10 + digit(7);
  const isTime = hour < 24 && minute < 60 && second < 60;
  const hasColons = text[CLOCK_START + 2] === ':' && text[CLOCK_START + 5] === ':';
  return isTime && hasColons ? (hour * 60 + minute) * MINUTE_MS + second * 1000 : null;
}

export const formatDeviceTime = (time: number) => moment(time).locale('en').format(DEVICE_TIME_FORMAT);

/** Whether the time comes from a device whose clock was never set. */
export const isUnsetClock = (time: number) => time >= CLOCK_NEVER_SET;
