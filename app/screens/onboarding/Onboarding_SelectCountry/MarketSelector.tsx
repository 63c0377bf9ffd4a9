/*
 * Narrows the list of markets down to one market and one language, and tells the host through
 * onComplete. The place (country and province) and the locale are the main state; the lists on
 * offer are derived from the place and the data. Choosing a country or province goes through
 * moveTo, which also works out the locale anew, so a language of the former place does not linger.
 * In Canada the province is not picked but found from the postal code. An effect on locale and
 * postal code then looks up the market and reports a choice, or null.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { isCountry } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { phoneInfo } from '#platform/deviceInfo';
import { FlagImages } from '../FlagImages';
import {
  automaticLocale,
  type CountryOption,
  countriesOf,
  findMarket,
  languagesOf,
  type Place,
  provincesOf,
  type TenantListEntry,
} from './markets';
import { OptionList } from './OptionList';
import type { PostalCodeInput } from './PostalCodeInput';
import { ProvinceSelector } from './ProvinceSelector';
import { findProvince, formatPostalCode, isComplete } from './postalCode';

/**
 * The postal code is empty outside Canada. The locale has the form of the market list, such as
 * de_DE.
 */
export type MarketChoice = { locale: string; tenant: TenantListEntry; postalCode: string };

type MarketSelectorProps = {
  data: readonly TenantListEntry[];
  /** Null while the choice is incomplete. */
  onComplete?: (choice: MarketChoice | null) => void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

/**
 * The label must be spelled as in the list, because markets are matched by code and label
 * together: with "Germany" here no language would be found.
 */
const GERMANY: CountryOption = { country_iso: 'DE', country_label: 'Deutschland' };
const NOWHERE: Place = { country: null, province: null };

/**
 * The fallback matters when the phone names no locale, since Intl.Locale throws on undefined.
 */
const phoneLocale = () => new Intl.Locale(phoneInfo.preferredLocales()[0] ?? 'en-GB');
/**
 * Brings the phone's locale into the form of the market list: de-DE becomes de_DE. Without a
 * region it ends in an underscore, as in "de_", and matches no locale of that form.
 */
const phoneLocaleId = () => `${phoneLocale().language}_${phoneLocale().region ?? ''}`;

const logChange = (field: string, value?: string) =>
  new AnalyticsHelper().logFirebaseEventFormChanged(field, value);

/** Country, then province or postal code, then language: each level appears once the one above is chosen. */
export function MarketSelector({ data, onComplete, style, contentStyle }: MarketSelectorProps) {
  const [place, setPlace] = useState(NOWHERE);
  const [locale, setLocale] = useState<string | null>(null);
  const [postalCode, setPostalCode] = useState('');
  const [isValidPostalCode, setIsValidPostalCode] = useState(true);
  // False until a text of full length has been seen, so "K1A 0B" is not called wrong while it is
  // first typed. Afterwards each change is checked, and deleting one character shows the error at
  // once.
  const isPostalCodeChecked = useRef(false);
  /** Only Canada asks for a postal code, so nobody else waits for its field. */
  const [PostalCodeField, setPostalCodeField] = useState<typeof PostalCodeInput | null>(null);

  const countries = useMemo(() => countriesOf(data), [data]);
  const provinces = useMemo(() => provincesOf(data, place.country), [data, place.country]);
  const languages = useMemo(() => languagesOf(data, place), [data, place]);
  const isCanada = isCountry('CA', place.country);
  // Stays empty until a language is set, so typing an unfinished code does not run the reporting
  // effect below.
  const chosenPostalCode = isCanada && locale ? postalCode : '';

  const moveTo = (next: Place) => {
    setPlace(next);
    // Works from the next place, because the memoized languages still belong to the present one
    // until the next render.
    setLocale(automaticLocale(languagesOf(data, next), phoneLocaleId()));
  };

  const chooseCountry = (country: CountryOption | null) => {
    if (country) logChange('country', country.country_iso);
    // The province is dropped with the country, as its code means nothing in another one.
    moveTo({ country, province: null });
    if (!isCountry('CA', country)) return;
    // The component is wrapped in a function because a state setter would call a bare function as
    // an updater. When loading fails, the place is cleared only if this same country is still
    // chosen, so a newer choice survives.
    import('./PostalCodeInput').then(
      (file) => setPostalCodeField(() => file.PostalCodeInput),
      // The countries are offered again: the next press tries once more.
      () => setPlace((present) => (present.country === country ? NOWHERE : present)),
    );
  };

  const chooseProvince = (province: string | null) => {
    // Moving to the same province would work out the locale again and could undo a language picked
    // by hand, for instance when the code changes from K1A 0B1 to K1A 0B2.
    if (province === place.province) return;
    // In Canada the province follows from the postal code, which is logged as a field of its own.
    if (province !== null && !isCanada) logChange('province');
    moveTo({ ...place, province });
  };

  const validatePostalCode = (text: string) => {
    if (!isPostalCodeChecked.current && !isComplete(text)) return;
    isPostalCodeChecked.current = true;
    const province = findProvince(text, provinces);
    if (province === null)
      new AnalyticsHelper().logFirebaseEventValidationError('postal_code', 'wrong_format');
    setIsValidPostalCode(province !== null);
    // Null is passed on as well: it clears province and locale, and the host then hears null. A
    // code that turns wrong thus withdraws a finished choice.
    chooseProvince(province);
  };

  const changePostalCode = (typed: string) => {
    const text = formatPostalCode(typed);
    setPostalCode(text);
    // Gets the text directly, since the postalCode state still holds the former value during this
    // call.
    validatePostalCode(text);
  };

  const leavePostalCode = () => {
    logChange('postal_code');
    validatePostalCode(postalCode);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the phone's own country is proposed once.
  useEffect(() => {
    // Proposed only when the list contains the country; otherwise a country would be chosen that
    // no row shows.
    const isOffered = countries.some(({ country_iso }) => country_iso === GERMANY.country_iso);
    if (phoneLocale().region === GERMANY.country_iso && isOffered) chooseCountry(GERMANY);
  }, []);

  useEffect(() => {
    if (locale) logChange('language', locale);
  }, [locale]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the host hears of choices, not of renders.
  useEffect(() => {
    // Place is left out of the dependencies because a new place shows up in these two: pressing a
    // chosen row clears the locale first, and another Canadian province comes with another postal
    // code.
    const tenant = locale ? findMarket(data, place, locale) : undefined;
    onComplete?.(locale && tenant ? { locale, tenant, postalCode: chosenPostalCode } : null);
  }, [locale, chosenPostalCode]);

  return (
    <View style={style}>
      <View style={contentStyle}>
        <OptionList
          title="COUNTRY OF RESIDENCE"
          options={countries.map(({ country_iso, country_label }) => ({
            value: country_iso,
            text: country_label,
            leading: <Flag countryIso={country_iso} />,
          }))}
          chosen={place.country?.country_iso ?? null}
          onChoose={(iso) => chooseCountry(countries.find(({ country_iso }) => country_iso === iso) ?? null)}
        />
        {provinces.length > 0 && !isCanada && (
          <ProvinceSelector
            arrProvinces={provinces}
            province={place.province}
            onSetProvince={chooseProvince}
          />
        )}
        {provinces.length > 0 && isCanada && PostalCodeField && (
          <PostalCodeField
            postalCode={postalCode}
            isValidPostalCode={isValidPostalCode}
            onChangePostalCode={changePostalCode}
            onSubmitPostalCode={leavePostalCode}
          />
        )}
        <OptionList
          title="LANGUAGE"
          options={languages.map(({ value, label }) => ({
            value,
            text: `${label} (${place.country?.country_iso})`,
          }))}
          chosen={locale}
          onChoose={setLocale}
        />
      </View>
    </View>
  );
}

/**
 * Falls back to a globe icon for a country without a picture. Hidden from screen readers, as the
 * row's text already names the country.
 */
function Flag({ countryIso }: { countryIso: string }) {
  const picture = FlagImages[countryIso];
  return (
    <View style={styles.flag} aria-hidden>
      {picture ? (
        <Image source={picture} style={styles.flagPicture} />
      ) : (
        <QORIcon name="qelo-world" size={ScaledValue(20)} color={colors.grey} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  flag: { width: ScaledValue(28), height: ScaledValue(20), alignItems: 'center' },
  flagPicture: { width: '100%', height: '100%', borderRadius: ScaledValue(3) },
});
