/*
 * Ties the sections' names to the components that draw them. A key serves the gallery index as
 * list entry, as navigation target and as the source of the title, so renaming or moving one shows
 * there.
 */
import { Buttons } from './sections/buttons';
import { Choices } from './sections/choices';
import { Chrome, HealthPage } from './sections/chrome';
import { Fields, Forms } from './sections/fields';
import { Foundations, Icons } from './sections/foundations';
import { Lists } from './sections/lists';
import { Pickers, Pin } from './sections/pickers';
import { Pictures } from './sections/pictures';
import { Loaders, Sheets } from './sections/sheets';

export const sections = {
  foundations: Foundations,
  icons: Icons,
  buttons: Buttons,
  choices: Choices,
  chrome: Chrome,
  healthPage: HealthPage,
  lists: Lists,
  sheets: Sheets,
  loaders: Loaders,
  fields: Fields,
  forms: Forms,
  pickers: Pickers,
  pin: Pin,
  pictures: Pictures,
};
