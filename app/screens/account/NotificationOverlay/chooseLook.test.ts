/*
 * Checks which picture and card colour a notification gets from its category, type, icon and
 * device.
 */
import { expect, it } from 'vitest';
import type { NotificationUserInfo } from '#app/foundation/store/records';
import { chooseLook } from './chooseLook';

const blue = { deviceColor: 'SKIN_COLOR_BLUE', deviceType: 'ZarqDornel2' };

// The fourth row shows that category wins over type; the last has a name that each object
// inherits, which must fall back to the logo.
it.each<[NotificationUserInfo, string, string]>([
  [{}, 'Logo_Qelo_Black', '#ffffff'],
  [{ category: 'BATTERY', ...blue }, 'Battery_Blue_Round_Zarq2+', '#ffffff'],
  [{ type: 'FIRMWARE_UPDATE', ...blue }, 'Firmwear_Purple', '#750BDD'],
  [{ category: 'DEVICE_ERROR', type: 'SUGGESTIONS' }, 'Firmwear_Red', '#991f39'],
  [{ category: 'SUGGESTIONS', icon: 'NOTIFICATION_ICON_SUGGESTION_CLOUD' }, 'Cloud_Control', '#ffffff'],
  [{ category: 'SUGGESTIONS', icon: 'toString' }, 'Logo_Qelo_Grandient', '#ffffff'],
])('draws %j with the picture %s on %s', (userInfo, picture, card) => {
  const look = chooseLook(userInfo);
  // File names may be percent-encoded in the address, such as the plus sign.
  expect(decodeURIComponent(look.picture?.uri ?? '')).toContain(picture);
  expect(look.card).toBe(card);
});
