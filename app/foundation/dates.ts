import type { AppConfig } from './appConfig';

function dateLocale(config: AppConfig, countryFor: (country: string) => string) {
  const [language = '', country = ''] = (config.locale ?? '').toLowerCase().split('_');
  const region = countryFor(country);
  return !region || language === region ? language : `${language}-${region}`;
}

export const getLocaleForDateLocalization = (config: AppConfig) => dateLocale(config, (country) => country);

/** Usage dates of South Africa are shown in the Australian form. */
export const getLocaleForDateLocalizationForPuffs = (config: AppConfig) =>
  dateLocale(config, (country) => (country === 'za' ? 'au' : country));

/** Hours east of UTC. */
export const getTimezoneOffset = () => -new Date().getTimezoneOffset() / 60 || 0;
