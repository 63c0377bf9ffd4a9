import { type ComponentType, createElement } from 'react';
import type { AEMComponent } from './aem/AEMComponent';
import { AEMHelper } from './aem/AEMHelper';
import { AEM_PAGES } from './aem/aemPages';
import { bindingsOf, type ContentKey } from './bindings/bindingsOf';

export type { ContentKey };

/** What a screen reads its texts from, through the label readers: content key -> component. */
export type AemData = { [Key in ContentKey]?: AEMComponent | null };

export function buildAEMComponents(screenId: string): AemData {
  const content = new AEMHelper();
  const aemData: Record<string, AemData[ContentKey]> = {};
  for (const { pages, keys, renamed = {}, empty = [] } of bindingsOf(screenId)) {
    for (const page of pages) content.getPage(AEM_PAGES[page]);
    for (const page of pages) {
      for (const key of keys[page] ?? []) aemData[key] = content.getComponent(AEM_PAGES[page], key);
    }
    for (const [key, [page, component]] of Object.entries(renamed)) {
      aemData[key] = content.getComponent(AEM_PAGES[page], component);
    }
    for (const key of empty) aemData[key] = undefined;
  }
  return aemData;
}

/** The texts of a screen for code that runs outside of it. */
export const getAemData = buildAEMComponents;

/** Gives a screen its texts, made anew whenever the navigation draws it. */
export function AEMProvider<Props extends object>(
  Screen: ComponentType<Props>,
  screenId: string,
): ComponentType<Omit<Props, 'aemData'>> {
  return function ScreenWithContent(props) {
    return createElement(Screen, { ...props, aemData: buildAEMComponents(screenId) } as unknown as Props);
  };
}
