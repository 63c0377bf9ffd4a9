import type { LoyaltyData } from '#app/services/backend/loyalty';

/** How far the user is on the way to the next tier, from 0 to 1. */
export function tierProgress(data: LoyaltyData): number {
  const earned = data.lifetimeEarnedPoints ?? data.currentPointsValue ?? 0;
  const missing = data.pointsToNextTier ?? data.valuesToNextTier ?? 0;
  return earned + missing === 0 ? 0 : earned / (earned + missing);
}

/** Writes the programme's figures as the user's market does. */
export function figureTexts(locale: string | null, currency = 'EUR') {
  const language = locale?.replace('_', '-');
  const money = new Intl.NumberFormat(language, { style: 'currency', currency });
  const plain = new Intl.NumberFormat(language);
  return {
    money: (value: number) => money.format(value),
    points: (value: number) => plain.format(value),
  };
}

const PNG = 'data:image/png;base64,';

export const pngSource = (base64 = '') => ({ uri: base64.includes(PNG) ? base64 : PNG + base64 });
