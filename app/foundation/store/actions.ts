/*
 * Holds the creators of the store's plain actions, grouped by area, and derives from them the
 * union RootAction. The creators only build objects; they neither dispatch nor check what they are
 * given. Most go through `bare` or `carrying`, while those that need a key beside the payload, or
 * another field name, write the object out. The steps of asynchronous actions have no creators
 * here and join the union as types alone.
 */
import type { ContentDocument, ContentLanguage, ContentPage } from '../contentTypes';
import type { SupportedDeviceConfig } from '../tenant';
import type { ThemeRecord } from '../theme';
import type { Thing } from '../thing';
import {
  aemConstants,
  appConstants,
  devicesConstants,
  eventsConstants,
  type FAILURE,
  mssConstants,
  notificationsConstants,
  qeloWorldConstants,
  type REQUEST,
  rulesConstants,
  type SUCCESS,
  tabsConstants,
  themeConstants,
  thingsConstants,
  userConstants,
} from './actionTypes';
import type {
  AppDeviceInfo,
  DeviceRecord,
  InAppNotification,
  MssStatus,
  PodFlavourInfo,
  RegistrationData,
  Rule,
} from './records';

/**
 * The type parameter keeps the literal. Were `type` a mere string, RootAction could no longer be
 * narrowed by it.
 */
const bare = <const Type extends string>(type: Type) => ({ type });

/**
 * Payload is inferred from the creator's annotated parameter, so that annotation also decides what
 * a reader of the action gets to see.
 */
const carrying = <const Type extends string, Payload>(type: Type, payload: Payload) => ({ type, payload });

export const tabsActions = {
  setHomeTabsIndex: (tabKey: string) => carrying(tabsConstants.SET_HOME_TABS_INDEX, tabKey),
};

export const appActions = {
  setUIBusy: (isBusy: boolean) => carrying(appConstants.SET_UI_BUSY, isBusy),
  // The value travels as `status`, not as `payload`, unlike in the neighbouring creators.
  setLoading: (status: boolean) => ({ type: appConstants.SET_LOADING, status }),
  setDeviceInfo: (info: AppDeviceInfo) => carrying(appConstants.SET_DEVICE_INFO, info),
  setBluetoothEnabled: (isOn: boolean) => carrying(appConstants.SET_BLUETOOTH_ENABLED, isOn),
  setGPSEnabled: (isOn: boolean) => carrying(appConstants.SET_GPS_ENABLED, isOn),
  // Null is passed on as a third value beside true and false, so a reader must not take it for a
  // plain boolean.
  setIsConnected: (isConnected: boolean | null) => carrying(appConstants.SET_IS_CONNECTED, isConnected),
  setIsAndroid12orLess: (isIt: boolean) => carrying(appConstants.SET_IS_ANDROID_12_OR_LESS, isIt),
};

export const thingsActions = {
  // Identifier, name and value lie side by side in the action; there is no payload to unwrap.
  setProperty: (uuid: string, propertyName: string, propertyValue: string | number | boolean) => ({
    type: thingsConstants.SET_PROPERTY,
    uuid,
    propertyName,
    propertyValue,
  }),
  clearThings: () => bare(thingsConstants.CLEAR_THINGS),
  removeThingByUUID: (uuid: string) => carrying(thingsConstants.REMOVE_THING_BY_UUID, uuid),
};

export const aemActions = {
  setDebug: (isOn: boolean) => carrying(aemConstants.SET_DEBUG, isOn),
  setLanguages: (languages: ContentLanguage[]) => carrying(aemConstants.SET_LANGUAGES, languages),
  addLanguage: (language: ContentLanguage) => carrying(aemConstants.ADD_LANGUAGE, language),
  // `language` says which entry is meant, and the payload holds just the fields to change.
  updateLanguage: (language: string, payload: Partial<ContentLanguage>) => ({
    type: aemConstants.UPDATE_LANGUAGE,
    language,
    payload,
  }),
  setLocale: (locale: string) => carrying(aemConstants.SET_LOCALE, locale),
  setPage: (page: ContentPage) => carrying(aemConstants.SET_PAGE, page),
  setComponent: (component: Record<string, unknown>) => carrying(aemConstants.SET_COMPONENT, component),
  // The flavours and their address travel in one action, so no state in between can pair new
  // flavours with an old address.
  addFlavors: (catalogue: { flavours: PodFlavourInfo[]; flavoursURL: string | null }) =>
    carrying(aemConstants.ADD_FLAVORS, catalogue),
};

export const devicesActions = {
  setDevices: (devices: DeviceRecord[]) => carrying(devicesConstants.SET_DEVICES, devices),
  addDevice: (device: DeviceRecord) => carrying(devicesConstants.ADD_DEVICE, device),
  // Differs from updateDeviceBySerialNumber in the key alone. Both keys are strings, so the
  // separate action types are what tells an address from a serial number.
  updateDevice: (deviceAddress: string, payload: Partial<DeviceRecord>) => ({
    type: devicesConstants.UPDATE_DEVICE_BY_ADDRESS,
    deviceAddress,
    payload,
  }),
  updateDeviceBySerialNumber: (serialNumber: string, payload: Partial<DeviceRecord>) => ({
    type: devicesConstants.UPDATE_DEVICE_BY_SERIALNUMBER,
    serialNumber,
    payload,
  }),
  removeDeviceBySerialNumber: (serialNumber: string) =>
    carrying(devicesConstants.REMOVE_DEVICE_BY_SERIAL_NUMBER, serialNumber),
  removeDeviceByUserId: (userId: string) => carrying(devicesConstants.REMOVE_DEVICE_BY_USER_ID, userId),
  clearDevices: () => bare(devicesConstants.CLEAR_DEVICES),
  setDeviceType: (entry: SupportedDeviceConfig) => carrying(devicesConstants.SET_DEVICE_TYPE, entry),
  clearDeviceType: () => bare(devicesConstants.CLEAR_DEVICE_TYPE),
  // Null takes back the selection; there is no separate clearing action as there is for the device
  // type.
  setDeviceSelected: (deviceAddress: string | null) =>
    carrying(devicesConstants.SET_DEVICE_SELECTED, deviceAddress),
};

export const notificationsActions = {
  add: (notification: InAppNotification) => carrying(notificationsConstants.ADD, notification),
  deleteByType: (type: string) => carrying(notificationsConstants.DELETE_BY_TYPE, type),
  clear: () => bare(notificationsConstants.CLEAR),
  // Names no notification, so the choice of which one goes lies with whoever handles the action;
  // deleteById names it.
  pop: () => bare(notificationsConstants.POP),
  deleteById: (id: string) => carrying(notificationsConstants.DELETE_BY_ID, id),
};

export const rulesActions = {
  setRules: (rules: Rule[]) => carrying(rulesConstants.SET_RULES, rules),
  // The id is passed on unconverted: 7 and '7' stay different under a strict comparison.
  deleteRuleById: (ruleId: string | number) => carrying(rulesConstants.DELETE_RULE_BY_ID, ruleId),
};

export const userActions = {
  setSignupData: (data: RegistrationData) => carrying(userConstants.SET_SIGNUP_DATA, data),
};

export const eventsActions = {
  setHasNewEvents: (hasNew: boolean) => carrying(eventsConstants.SET_HAS_NEW_EVENTS, hasNew),
};

export const qeloWorldActions = {
  setLastModifiedDate: (date: string | null) => carrying(qeloWorldConstants.SET_LAST_MODIFIED_DATE, date),
  // Null, undefined and a missing argument are all allowed and reach the payload as they are.
  setSeenStories: (storyIds?: string[] | null) => carrying(qeloWorldConstants.SET_SEEN_STORIES, storyIds),
  setStoryViewer: (userId: string) => carrying(qeloWorldConstants.SET_STORY_VIEWER, userId),
};

export const mssActions = {
  setMssEnabled: (isEnabled: boolean | null) => carrying(mssConstants.SET_MSS_ENABLED, isEnabled),
  setMssStatus: (status: MssStatus | null) => carrying(mssConstants.SET_MSS_STATUS, status),
  // Failed and successful devices have separate add and reset actions, so resetting one kind says
  // nothing about the other.
  addErrorDevice: (deviceAddress: string) => carrying(mssConstants.ADD_ERROR_DEVICE, deviceAddress),
  resetErrorDevice: () => bare(mssConstants.RESET_ERROR_DEVICE),
  addSuccessDevice: (deviceAddress: string) => carrying(mssConstants.ADD_SUCCESS_DEVICE, deviceAddress),
  resetSuccessDevice: () => bare(mssConstants.RESET_SUCCESS_DEVICE),
};

export const themeActions = {
  setThemeList: (themes: ThemeRecord[]) => carrying(themeConstants.SET_THEME_LIST, themes),
  setCurrentTheme: (theme: ThemeRecord) => carrying(themeConstants.SET_THEME, theme),
  // `themeId` stays outside the payload, so the payload can be a partial record without an id.
  updateTheme: (themeId: string, payload: Partial<ThemeRecord>) => ({
    type: themeConstants.UPDATE_THEME,
    themeId,
    payload,
  }),
};

/**
 * A new group of creators has to be added here; otherwise its actions are missing from RootAction.
 */
type Creators =
  | typeof tabsActions
  | typeof appActions
  | typeof thingsActions
  | typeof aemActions
  | typeof devicesActions
  | typeof notificationsActions
  | typeof rulesActions
  | typeof userActions
  | typeof eventsActions
  | typeof qeloWorldActions
  | typeof mssActions
  | typeof themeActions;

/**
 * `Group extends unknown` holds for every group and is there to make the type work through the
 * union one group at a time. Without it, `keyof` would see just the keys that all groups share,
 * and there are none. `never[]` lets creators with any parameters match.
 */
type Built<Group> = Group extends unknown
  ? Group[keyof Group] extends (...args: never[]) => infer Action
    ? Action
    : never
  : never;

/** What the asynchronous actions dispatch on their way. */
type Steps<Type extends string, Answer> =
  | { type: ReturnType<typeof REQUEST<Type>> }
  | { type: ReturnType<typeof SUCCESS<Type>>; payload: Answer }
  | { type: ReturnType<typeof FAILURE<Type>>; error: unknown };

/**
 * Steps takes these as one union: each of its three members then has five possible types, all with
 * the same kind of answer.
 */
type ThingsCall = 'CREATE_THING' | 'GET_THING' | 'FACTORY_RESET' | 'DELETE_THING' | 'DO_COMMAND';

/**
 * An action with the type '(THINGS) GET_THING_SUCCESS' thus has a payload that may be null or lack
 * `data`, the matching failure has an `error` instead, and the request has neither.
 */
export type RootAction =
  | Built<Creators>
  | Steps<(typeof thingsConstants)[ThingsCall], { data?: Thing[] } | null>
  | Steps<(typeof rulesConstants)['CREATE_RULE' | 'DELETE_RULE'], { data?: Rule } | null>
  | Steps<(typeof qeloWorldConstants)['GET_DATA'], ContentDocument | null>;
