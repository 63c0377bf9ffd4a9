import { createElement, Fragment, type ReactNode } from 'react';
import { DeviceProfiles } from '#app/foundation/devices';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import type { AEMComponent } from './aem/AEMComponent';

type Component = AEMComponent | null | undefined;

const MARKER = /\$\d+/g;

export function getAemRawTextLabel<T = string>(component: Component, defaultValue: T = '' as T): string | T {
  return component?.getRaw?.('text') ?? defaultValue;
}

export function getAemRawHeaderLabel<T = string>(
  component: Component,
  defaultValue: T = '' as T,
): string | T {
  return component?.getRaw?.('heading') ?? defaultValue;
}

export function getAemRawCtaItemLabel<T = string>(
  component: Component,
  defaultValue: T = '' as T,
  index: number | null = 0,
): string | T {
  const items = component?.getRaw?.('ctaItems');
  const label = Array.isArray(items) ? items[index ?? 0]?.ctaLabel : null;
  return typeof label === 'string' ? label : defaultValue;
}

type PlaceholderValue = string | number | null | undefined;

/** Markers take the values by position: the number behind the "$" plays no part. */
export function getAemRawTextLabelWithPlaceholders(
  component: Component,
  values: PlaceholderValue | readonly PlaceholderValue[],
): string {
  const text = getAemRawTextLabel(component);
  if (isNullOrWhiteSpace(text)) return '';
  const list = Array.isArray(values) ? values : [values];
  let next = 0;
  const filled = text.replace(MARKER, () => String(list[next++] ?? ''));
  return isNullOrWhiteSpace(filled) ? filled : filled.trim();
}

/** The same, for texts whose values are drawn: an element follows each piece between the markers. */
export function formatStringWithPlaceholderValues(
  text: string | null | undefined,
  elements: readonly ReactNode[] = [],
): ReactNode {
  const parts = (text ?? '').split(MARKER).flatMap((piece, position) => [piece, elements[position]]);
  return createElement(Fragment, null, ...parts);
}

/** Part of the PIN vault's key: changing it would lock people out of their vaults. */
export function sanitizeSecurityAnswer(answer: string): string {
  return answer
    .trim()
    .toLowerCase()
    .replace(/[^A-Za-z0-9_]/g, '');
}

export function extractInitials(name: string | null | undefined): string {
  const words = name?.match(/\w+/g);
  return words ? `${words[0]?.charAt(0)}${words.at(-1)?.charAt(0)}` : '';
}

const MODEL_LABELS: Record<string, string> = {
  [DeviceProfiles.ZARQ_3_PLUS]: 'TOVREL',
  [DeviceProfiles.PELORA]: 'CUMBREL',
};

/** Chooses a model's own content page ("_CUMBREL") or video file ("CUMBREL_"). */
export function getAssetsLabelFromDeviceType(profile?: string | null, asPrefix = false): string {
  const label = MODEL_LABELS[profile ?? ''];
  if (!label) return '';
  return asPrefix ? `${label}_` : `_${label}`;
}
