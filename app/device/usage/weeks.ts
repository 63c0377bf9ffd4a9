import moment from 'moment';
import 'moment/locale/de';
import 'moment/locale/en-au';
import 'moment/locale/en-ca';
import 'moment/locale/en-gb';
import 'moment/locale/en-ie';
import 'moment/locale/fr';
import 'moment/locale/fr-ca';

// Each of these files makes its own locale the one for everybody.
moment.locale('en');

/** 0 is Sunday. */
export const firstDayOfWeek = (locale: string) => moment.localeData(locale).firstDayOfWeek();
