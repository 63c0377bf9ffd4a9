/*
 * Registers the gallery's index and each section as screens and makes them the root stack. The
 * store is seeded before anything is registered, and the root is set only when the launch is
 * reported.
 */
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { store } from '#app/foundation/store/store';
import { mountNavigation, Navigation } from '#platform/navigation';
import { GalleryIndex, GallerySection } from './Gallery';
import { sections } from './sections';
import { seedStore } from './seedStore';

const INDEX = 'gallery';

/**
 * Each registered screen gets a Provider of its own around the one shared store.
 */
const withStore = <Props extends object>(Screen: ComponentType<Props>) =>
  function WithStore(props: Props) {
    return (
      <Provider store={store}>
        <Screen {...props} />
      </Provider>
    );
  };

/** Shows every widget in its states; a section's name behind "#" in the address opens it at once. */
export function startGallery(element: HTMLElement, first: string) {
  seedStore();
  Navigation.registerComponent(INDEX, () => withStore(GalleryIndex));
  for (const [name, Section] of Object.entries(sections)) {
    Navigation.registerComponent(name, () =>
      withStore(({ componentId }: { componentId: string }) => (
        <GallerySection name={name} componentId={componentId}>
          <Section />
        </GallerySection>
      )),
    );
  }
  Navigation.events().registerAppLaunchedListener(() => {
    // A known name puts its section on top of the index, so there is a way back; any other name
    // opens the index alone.
    const names = first in sections ? [INDEX, first] : [INDEX];
    void Navigation.setRoot({
      root: { stack: { children: names.map((name) => ({ component: { name } })) } },
    });
  });
  // Mounting follows the listener, so a launch reported during it is not missed.
  mountNavigation(element);
}
