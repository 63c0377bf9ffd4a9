import type { ComponentType } from 'react';
import { createEmitter } from '#platform/emitter';

export type PanelSection = { title: string; Component: ComponentType };

const changes = createEmitter<[]>();
let sections: readonly PanelSection[] = [];

/** Adds a section below the phone's own; one with the same title takes its place. */
export function registerPanelSection(section: PanelSection): void {
  sections = [...sections.filter(({ title }) => title !== section.title), section];
  changes.emit();
}

export const panelSections = { get: () => sections, subscribe: changes.subscribe };
