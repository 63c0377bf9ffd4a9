import type { ContentEntry, ContentPage } from '#app/foundation/contentTypes';
import { AEMComponent } from './AEMComponent';

type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The maps of one wrapper. The service's documents are written by hand: anything may be missing. */
export function wrapperMaps(page: ContentPage, wrapper: number): ContentEntry[] {
  const maps: unknown = page.globalDataWrapperList?.[wrapper]?.globalDataMap?.['global-data'];
  return Array.isArray(maps) ? (maps.filter(isRecord) as ContentEntry[]) : [];
}

const found = new WeakMap<ContentPage, Map<string, AEMComponent>>();

/** Every component of the page by its key; of two with the same key the first one counts. */
export function pageComponents(page: ContentPage): ReadonlyMap<string, AEMComponent> {
  const known = found.get(page);
  if (known) return known;
  const components = new Map<string, AEMComponent>();
  const wrappers: unknown = page.globalDataWrapperList;
  const count = Array.isArray(wrappers) ? wrappers.length : 0;
  for (let wrapper = 0; wrapper < count; wrapper++) {
    for (const [name, data] of wrapperMaps(page, wrapper).flatMap(Object.entries)) {
      if (!components.has(name)) {
        components.set(name, new AEMComponent({ name, ...(isRecord(data) ? data : null) }));
      }
    }
  }
  found.set(page, components);
  return components;
}
