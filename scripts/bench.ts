/*
 * Runs the four measurements one after another, so that none competes with the next, and prints
 * each figure with two decimals.
 */
import { firstScreenFigures } from './bench/firstScreen';
import { historyFigures } from './bench/history';
import { trackerFigures } from './bench/tracker';
import { yearsFigures } from './bench/years';

for (const measure of [firstScreenFigures, historyFigures, trackerFigures, yearsFigures]) {
  for (const [name, value] of Object.entries(await measure())) console.log(`${name} = ${value.toFixed(2)}`);
}
