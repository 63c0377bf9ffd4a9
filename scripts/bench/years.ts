import { measurePage } from './history';

/** What years of use cost a phone's memory and its user's patience. */
export const yearsFigures = () => measurePage('scripts/bench/yearsPage.ts');
