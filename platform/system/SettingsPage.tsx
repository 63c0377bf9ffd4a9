import { systemSettingsControl } from '../systemSettings';
import { PhoneSwitches } from './PhoneSwitches';

/** The phone's settings, where the app sends people to switch something on. */
export function SettingsPage() {
  return (
    <section className="phone-page" aria-label="Phone settings">
      <header>
        <button type="button" aria-label="Back to the app" onClick={systemSettingsControl.close}>
          ←
        </button>
        <h2>Settings</h2>
      </header>
      <div className="phone-page-body">
        <PhoneSwitches />
      </div>
    </section>
  );
}
