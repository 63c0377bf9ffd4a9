/**
 * Makes the tables of action types from which the store's actions are built, one table per area.
 * The area's tag goes in front of each key, so the same key in two areas gives two different
 * types. REQUEST, SUCCESS and FAILURE then add a suffix for the steps of an asynchronous action.
 * Exact literal types are kept throughout, so that an action can be told by its `type`.
 */
type ActionTable<Tag extends string, Keys extends readonly string[]> = {
  readonly [Key in Keys[number]]: `(${Tag}) ${Key}`;
};

/**
 * Object.fromEntries loses the exact keys and values, and the cast brings them back. The compiler
 * does not compare the two templates, so a change to this one must be made in ActionTable too.
 */
const actionTable = <const Tag extends string, const Keys extends readonly string[]>(tag: Tag, keys: Keys) =>
  Object.fromEntries(keys.map((key) => [key, `(${tag}) ${key}`])) as ActionTable<Tag, Keys>;

/** The steps by which an asynchronous action announces itself. */
export const REQUEST = <const Type extends string>(type: Type) => `${type}_REQUEST` as const;
/**
 * '(RULES) CREATE_RULE' becomes '(RULES) CREATE_RULE_SUCCESS', in the value and in its type alike.
 */
export const SUCCESS = <const Type extends string>(type: Type) => `${type}_SUCCESS` as const;
export const FAILURE = <const Type extends string>(type: Type) => `${type}_FAILURE` as const;

export const tabsConstants = actionTable('TABS', ['SET_HOME_TABS_INDEX']);

export const appConstants = actionTable('APP', [
  'SET_UI_BUSY',
  'SET_LOADING',
  'SET_DEVICE_INFO',
  'SET_BLUETOOTH_ENABLED',
  'SET_GPS_ENABLED',
  'SET_IS_CONNECTED',
  'SET_IS_ANDROID_12_OR_LESS',
]);

/**
 * CREATE_THING, GET_THING, DELETE_THING, DO_COMMAND and FACTORY_RESET enter RootAction with the
 * step suffixes; the other three have plain creators.
 */
export const thingsConstants = actionTable('THINGS', [
  'CREATE_THING',
  'GET_THING',
  'DELETE_THING',
  'DO_COMMAND',
  'SET_PROPERTY',
  'CLEAR_THINGS',
  'REMOVE_THING_BY_UUID',
  'FACTORY_RESET',
]);

export const aemConstants = actionTable('AEM', [
  'SET_DEBUG',
  'SET_LANGUAGES',
  'ADD_LANGUAGE',
  'UPDATE_LANGUAGE',
  'SET_LOCALE',
  'SET_PAGE',
  'SET_COMPONENT',
  'ADD_FLAVORS',
]);

export const devicesConstants = actionTable('DEVICES', [
  'SET_DEVICES',
  'ADD_DEVICE',
  'UPDATE_DEVICE_BY_SERIALNUMBER',
  'UPDATE_DEVICE_BY_ADDRESS',
  'REMOVE_DEVICE_BY_SERIAL_NUMBER',
  'REMOVE_DEVICE_BY_USER_ID',
  'CLEAR_DEVICES',
  'SET_DEVICE_TYPE',
  'CLEAR_DEVICE_TYPE',
  'SET_DEVICE_SELECTED',
]);

export const notificationsConstants = actionTable('NOTIFICATIONS', [
  'ADD',
  'DELETE_BY_TYPE',
  'CLEAR',
  'POP',
  'DELETE_BY_ID',
]);

export const rulesConstants = actionTable('RULES', [
  'SET_RULES',
  'CREATE_RULE',
  'DELETE_RULE',
  'DELETE_RULE_BY_ID',
  'GET_ALL',
]);

export const userConstants = actionTable('USER', ['SET_SIGNUP_DATA']);

export const eventsConstants = actionTable('EVENTS', ['SET_HAS_NEW_EVENTS']);

export const qeloWorldConstants = actionTable('QELO_WORLD', [
  'GET_DATA',
  'SET_LAST_MODIFIED_DATE',
  'SET_SEEN_STORIES',
  'SET_STORY_VIEWER',
]);

export const mssConstants = actionTable('MSS', [
  'SET_MSS_ENABLED',
  'SET_MSS_STATUS',
  'ADD_ERROR_DEVICE',
  'RESET_ERROR_DEVICE',
  'ADD_SUCCESS_DEVICE',
  'RESET_SUCCESS_DEVICE',
]);

export const themeConstants = actionTable('THEME', ['SET_THEME_LIST', 'SET_THEME', 'UPDATE_THEME']);

/**
 * These are plain values rather than action types, and so carry no tag.
 */
export const mssStatusConstants = { START: 'START', COMPLETE: 'COMPLETE' } as const;
