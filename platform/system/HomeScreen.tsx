import { appStateControl } from '../appState';

/** What the phone shows while the app is in the background. */
export function HomeScreen() {
  return (
    <section className="phone-home" aria-label="Phone home screen">
      <button type="button" onClick={() => appStateControl.set('active')}>
        <span aria-hidden>D</span>
        DOZIZU
      </button>
    </section>
  );
}
