import { firstScreenFigures } from './bench/firstScreen';
import { historyFigures } from './bench/history';

for (const measure of [firstScreenFigures, historyFigures]) {
  for (const [name, value] of Object.entries(await measure())) console.log(`${name} = ${value.toFixed(2)}`);
}
