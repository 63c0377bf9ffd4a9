import { firstScreenFigures } from './bench/firstScreen';
import { historyFigures } from './bench/history';
import { trackerFigures } from './bench/tracker';

for (const measure of [firstScreenFigures, historyFigures, trackerFigures]) {
  for (const [name, value] of Object.entries(await measure())) console.log(`${name} = ${value.toFixed(2)}`);
}
