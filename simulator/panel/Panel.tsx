/*
 * Draws the panel from the keys, the registered sections and three fixed ones. App state and
 * sections live outside React and are read by subscription, so a section registered later appears
 * by itself. The button that leaves or opens the app only sets the state; its new label comes back
 * through the subscription.
 */
import { type ReactNode, useSyncExternalStore } from 'react';
import { appState, appStateControl } from '#platform/appState';
import { backKey } from '#platform/backKey';
import { PhoneSwitches } from '#platform/system/PhoneSwitches';
import { NotificationForm } from './NotificationForm';
import { PropertyForm } from './PropertyForm';
import { panelSections } from './registerPanelSection';
import { resetPhone } from './resetPhone';
import './panel.css';

function Section({
  title,
  isOpen = false,
  children,
}: {
  title: string;
  /**
   * Only the setting from the code: a section can still be folded by hand, and React touches it
   * again when this value changes.
   */
  isOpen?: boolean;
  children: ReactNode;
}) {
  return (
    <details className="panel-section" open={isOpen}>
      <summary>{title}</summary>
      {children}
    </details>
  );
}

function Keys() {
  const state = useSyncExternalStore(appState.subscribe, appState.current);
  // Every state other than "active" leads back to "active".
  const other = state === 'active' ? 'background' : 'active';
  return (
    <div className="panel-keys">
      <button type="button" onClick={() => backKey.press()}>
        Back key
      </button>
      <button type="button" onClick={() => appStateControl.set(other)}>
        {state === 'active' ? 'Leave the app' : 'Open the app'}
      </button>
    </div>
  );
}

/** The switches of the simulated phone and of whatever else is simulated around it. */
export function Panel() {
  // The array stays the same until a section is registered, as useSyncExternalStore needs; a new
  // one on each call would render without end. The first registration also folds the phone's
  // section, which is open only while there are no others.
  const sections = useSyncExternalStore(panelSections.subscribe, panelSections.get);
  return (
    <div className="panel">
      <Keys />
      {sections.map(({ title, Component }) => (
        <Section key={title} title={title} isOpen>
          <Component />
        </Section>
      ))}
      <Section title="Phone" isOpen={sections.length === 0}>
        <PhoneSwitches />
        <button type="button" onClick={resetPhone}>
          Reset phone
        </button>
      </Section>
      <Section title="Notification">
        <NotificationForm />
      </Section>
      <Section title="Change from another phone">
        <PropertyForm />
      </Section>
    </div>
  );
}
