import {
  type CountryCode,
  type PhoneNumber,
  parsePhoneNumberFromString,
  validatePhoneNumberLength,
} from 'libphonenumber-js/min';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService, type Market } from '#app/foundation/tenant';

export type PhoneFault = 'TOO_SHORT' | 'TOO_LONG' | 'INVALID';

type PhoneVerdict = { number: string; fault?: undefined } | { number?: undefined; fault: PhoneFault };

export const digitsOf = (text: string) => text.replace(/[^0-9]/g, '');

/** People write the way out of their country as + or as 00. */
export const isWrittenInFull = (text: string) => /^\s*(\+|00)/.test(text);

/** Digits behind the calling code where the plan also has far shorter and longer numbers for services; mobiles first. */
const personalLengths: readonly [start: string, least: number, most: number][] = [
  ['+27', 9, 9],
  ['+3538', 9, 9],
  ['+447', 10, 10],
  ['+44', 9, 10],
  ['+49', 7, 12],
];

function read(text: string, { mobile_prefix, country_iso }: Market) {
  const home = mobile_prefix
    ? { defaultCallingCode: digitsOf(mobile_prefix) }
    : { defaultCountry: country_iso as CountryCode };
  const number = text.replace(/^\s*00/, '+');
  const parsed = parsePhoneNumberFromString(number, { ...home, extract: false });
  return { parsed, flaw: validatePhoneNumberLength(number, home) ?? (parsed && findMisfit(parsed)) };
}

function findMisfit({ number, nationalNumber: { length } }: PhoneNumber) {
  const [, least, most] = personalLengths.find(([start]) => number.startsWith(start)) ?? ['', 0, length];
  if (length < least) return 'TOO_SHORT';
  return length > most ? 'TOO_LONG' : undefined;
}

const isForeign = ({ countryCallingCode }: PhoneNumber, { mobile_prefix }: Market) =>
  Boolean(mobile_prefix) && countryCallingCode !== digitsOf(mobile_prefix ?? '');

/** Reads a number as people write it, and gives it as the market's backend takes it. */
export function testPhoneNumber(text: string, market: Market): PhoneVerdict {
  const { parsed, flaw } = read(text, market);
  if (flaw === 'TOO_SHORT' || flaw === 'TOO_LONG') return { fault: flaw };
  if (flaw || !parsed) return { fault: 'INVALID' };
  const isInFull = isSupportedService(SupportedServices.PHONE_PREFIX_INCLUDE, market);
  return {
    number: isInFull || isForeign(parsed, market) ? parsed.number : digitsOf(parsed.formatNational()),
  };
}

/** Shows a kept number as it is written in the market, next to its prefix; a foreign one in full. */
export function showPhoneNumber(number: string, market: Market): string {
  const { parsed } = read(number, market);
  if (!parsed) return number;
  return isForeign(parsed, market) ? parsed.formatInternational() : parsed.formatNational();
}
