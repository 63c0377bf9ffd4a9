import { isBooleanString, parseBoolean } from './text';

export type ThemeGradient = { colors?: string[]; gradientPercentage?: number[] };

type ThemeUnlockRule = { idType: number; idColor: number; deviceType: string };

type ThemeBackground = ThemeGradient & { backgroundUrl?: string };

type ThemeFeatureColors = { primary?: string; secondary?: string; tertiary?: string };

/** A skin as the store keeps it: flags are booleans, stop positions fractions. */
export type ThemeRecord = {
  id: string;
  name?: string;
  subtitle?: string;
  default?: boolean;
  primary?: string;
  secondary?: string;
  lastModified?: string;
  startAvailabilityDate?: string;
  endAvailabilityDate?: string;
  announce?: boolean;
  visibleWhenLocked?: boolean;
  ruleToUnlock?: ThemeUnlockRule[];
  skinIcon?: string;
  unlockedImage?: string;
  lockedImage?: string;
  skinPreviewAnnounce?: string;
  skinPreviewUnlock?: string;
  homeDrawer?: {
    header?: { background?: ThemeGradient; deviceStatus?: { border?: ThemeGradient } };
    content?: ThemeGradient;
    tile?: ThemeGradient;
    icons?: Record<
      string,
      { background1xUrl?: string; background2xUrl?: string; background3xUrl?: string } | undefined
    >;
  };
  deviceDecoration?: Record<
    string,
    Record<string, { homepage?: string; deviceSelector?: string } | undefined> | undefined
  >;
  buttons?: { primary?: ThemeGradient; secondary?: ThemeGradient };
  buttonsContainer?: ThemeGradient;
  featureHeader?: ThemeGradient;
  masterBackground?: ThemeBackground;
  popupBackground?: ThemeBackground;
  moreMenu?: { tile?: ThemeGradient };
  navbarBackground?: ThemeGradient;
  popupHeader?: ThemeGradient;
  feature?: Record<string, ThemeFeatureColors | undefined>;
  lastAssetUpdate?: string;
};

/** A skin as the content service and the market configuration write it: flags are texts, stops percents. */
export type ThemeDocument = Omit<ThemeRecord, 'id' | 'default' | 'announce' | 'visibleWhenLocked'> & {
  id: string;
  default?: string | boolean;
  announce?: string | boolean;
  visibleWhenLocked?: string | boolean;
};

const plain = (color: string) => ({ colors: [color, color], gradientPercentage: [0, 100] });

export const DEFAULT_THEME = {
  id: 'default',
  default: 'true',
  name: 'Default DOZIZU',
  primary: '#00c7b1',
  secondary: '#00ffe3',
  skinIcon: '',
  unlockedImage: '',
  skinPreviewUnlock: '',
  subtitle: '',
  homeDrawer: {
    header: { background: plain('#1d1d1b'), deviceStatus: { border: plain('#ffffff00') } },
    content: plain('#2a2a2a'),
    icons: {
      CLOUD_CONTROL: { background1xUrl: '' },
      USAGE_TRACKER: { background1xUrl: '' },
      ROZA_DE_VAZA: { background1xUrl: '' },
      RECHARGE_REMINDERS: { background1xUrl: '', background3xUrl: '' },
      USAGE_ALERTS: { background2xUrl: '' },
    },
    tile: plain('#ffffff00'),
  },
  deviceDecoration: {
    Cumbrel: {
      SKIN_COLOR_BLUE: { homepage: '', deviceSelector: '' },
      SKIN_COLOR_BLACK: { homepage: '', deviceSelector: '' },
      SKIN_COLOR_PINK: { homepage: '', deviceSelector: '' },
      SKIN_COLOR_RENNOX: { homepage: '', deviceSelector: '' },
    },
  },
  buttons: {
    primary: { colors: ['#E48318', '#EEB300'], gradientPercentage: [10, 85] },
    secondary: plain('#6B6B6B'),
  },
  buttonsContainer: plain('#2A2A2A'),
  masterBackground: {},
  featureHeader: plain('#1d1d1b'),
  moreMenu: {
    tile: { colors: ['#ffffff00', '#ffffff00', '#ffffff00'], gradientPercentage: [0, 50, 100] },
  },
  navbarBackground: plain('#1d1d1b'),
  popupBackground: {},
  popupHeader: plain('#1d1d1b'),
  feature: {
    USAGE_TRACKER: { primary: '#00C7B1', secondary: '#005f7d', tertiary: '#00352f' },
    CLOUD_CONTROL: { primary: '#00C7B1', secondary: '#005f7d' },
    RECHARGE_REMINDERS: { primary: '#00C7B1' },
    ROZA_DE_VAZA: { primary: '#00C7B1' },
    USAGE_ALERTS: { primary: '#00FFE3' },
  },
} satisfies ThemeDocument;

function format(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(format);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => {
      if (key === 'gradientPercentage' && Array.isArray(field)) {
        return [key, field.map((stop) => (typeof stop === 'number' ? stop / 100 : stop))];
      }
      return [key, isBooleanString(field) ? parseBoolean(field) : format(field)];
    }),
  );
}

type Formatted<Value> = Value extends readonly (infer Entry)[]
  ? Formatted<Entry>[]
  : Value extends { id: string }
    ? ThemeRecord
    : Value;

/** Skins as they are delivered, in the form in which the store keeps them. */
export const formatTheme = <Value>(value: Value) => format(value) as Formatted<Value>;
