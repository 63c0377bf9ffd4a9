import { measurePage } from './history';

/** What years of use do to the time in which the usage tracker opens. */
export const trackerFigures = () => measurePage('scripts/bench/trackerPage.tsx');
