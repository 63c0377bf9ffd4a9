/*
 * Captures the listener that is registered and feeds it two appearances by hand, to check that an
 * overlay does not replace the current screen.
 */
import { expect, it, vi } from 'vitest';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { Screens } from '#app/foundation/screens';
import { Navigation } from '#platform/navigation';
import { registerScreenDidAppearListener } from './screenAppearance';

it('keeps the screen in mind that a notification lies over', () => {
  const listen = vi.fn();
  vi.spyOn(Navigation, 'events').mockReturnValue({ registerComponentDidAppearListener: listen } as never);
  registerScreenDidAppearListener();
  // The overlay comes last, so it would be the one remembered if it were not left out.
  for (const componentName of [Screens.DeviceSettings, Screens.NotificationOverlay])
    listen.mock.lastCall?.[0]({ componentId: componentName, componentName });
  expect(CurrentScreenHolder.get()?.componentName).toBe(Screens.DeviceSettings);
});
