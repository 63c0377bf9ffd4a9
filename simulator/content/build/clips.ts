import type { PageName } from './textTables';

const stories = ['story-welcome', 'story-cloud', 'story-find', 'story-usage'];

/** Tutorials of one feature share their clips, whatever the device model; a page is found by how its name begins. */
const clipsByPage: Record<string, readonly string[]> = {
  registration: stories,
  homepage: stories,
  'battery-tutorial': ['battery-level', 'battery-saver'],
  'cloud-control-tutorial': ['cloud-power', 'cloud-presets'],
  'find-my-vape-tutorial': ['find-map', 'find-ping'],
  'usage-tracker-tutorial': ['usage-day', 'usage-week'],
  'usage-alerts-tutorial': ['alert-limit', 'alert-reached'],
  'pod-tracker-tutorial': ['pod-flavours', 'pod-change'],
  'lock-unlock-tutorial': ['lock-swipe', 'lock-away'],
};

/** A pairing video is found by what its component's name holds; the first match counts. */
const pairingClips: readonly (readonly [part: string, clip: string])[] = [
  ['ZEZE', 'pairing-age'],
  ['POD', 'pairing-pod'],
  ['PAIRING_MODE', 'pairing-mode'],
  ['', 'pairing-wake'],
];

export const carouselOf = (page: PageName) =>
  Object.entries(clipsByPage).find(([start]) => page.startsWith(start))?.[1] ?? [];

/** Waking and pairing show the user's own model. */
export function pairingClipOf(component: string): string {
  const name = component.replace('PAIRING_VIDEO_', '');
  const clip = pairingClips.find(([part]) => name.includes(part))?.[1] ?? '';
  if (clip === 'pairing-age' || clip === 'pairing-pod') return clip;
  if (name.endsWith('_PELORA')) return `${clip}-cumbrel`;
  return name.endsWith('_TOVREL') ? `${clip}-tovrel` : `${clip}-zarq2`;
}
