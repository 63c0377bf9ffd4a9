import moment from 'moment';

const DEVICE_TIME_FORMAT = 'ddd MMM DD HH:mm:ss [GMT]ZZ YYYY';
const TEXT_LENGTH = 'Thu Feb 01 11:32:24 GMT+0000 2024'.length;
const CLOCK_START = 'Thu Feb 01 '.length;
const CLOCK_END = 'Thu Feb 01 11:32:24'.length;
const ZERO = 48;
const MINUTE_MS = 60_000;
const CLOCK_NEVER_SET = Date.UTC(2106, 0);

/** The day that was read last: what stands around the clock time, and when that day began. */
let lastDay: { head: string; tail: string; start: number } | null = null;

/**
 * Epoch milliseconds of a device time text, or null when it does not read as valid.
 * The date library reads each day once, since a history holds tens of thousands of these texts.
 */
export function parseDeviceTime(text: string | null | undefined): number | null {
  if (!text) return null;
  const clock = clockTime(text);
  if (clock !== null && lastDay && text.startsWith(lastDay.head) && text.endsWith(lastDay.tail)) {
    return lastDay.start + clock;
  }
  const time = moment(text, DEVICE_TIME_FORMAT, 'en', true).valueOf();
  if (Number.isNaN(time)) return null;
  if (clock !== null) {
    lastDay = { head: text.slice(0, CLOCK_START), tail: text.slice(CLOCK_END), start: time - clock };
  }
  return time;
}

/** Milliseconds since midnight of the "HH:mm:ss" in the text; null when it is not exactly there. */
function clockTime(text: string): number | null {
  if (text.length !== TEXT_LENGTH || text[CLOCK_START + 2] !== ':' || text[CLOCK_START + 5] !== ':')
    return null;
  const digit = (place: number) => {
    const value = text.charCodeAt(CLOCK_START + place) - ZERO;
    return value >= 0 && value <= 9 ? value : Number.NaN;
  };
  const hour = digit(0) * 10 + digit(1);
  const minute = digit(3) * 10 + digit(4);
  const second = digit(6) * 10 + digit(7);
  return hour < 24 && minute < 60 && second < 60 ? (hour * 60 + minute) * MINUTE_MS + second * 1000 : null;
}

export const formatDeviceTime = (time: number) => moment(time).locale('en').format(DEVICE_TIME_FORMAT);

/** Whether the time comes from a device whose clock was never set. */
export const isUnsetClock = (time: number) => time >= CLOCK_NEVER_SET;
