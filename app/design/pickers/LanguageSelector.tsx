import type { Market } from '#app/foundation/tenant';
import { OptionRow } from './OptionRow';

type LanguageSelectorProps = { tenant?: Market | null; locale?: string | null };

/** Shows the language in use as one of the market's. */
export function LanguageSelector({ tenant, locale }: LanguageSelectorProps) {
  const label = tenant?.supported_locales?.find((entry) => locale && entry[locale])?.[locale ?? ''];
  return label ? <OptionRow text={`${label} (${tenant?.country_iso ?? ''})`} highlighted disabled /> : null;
}
