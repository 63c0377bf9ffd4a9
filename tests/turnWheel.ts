import { expect } from 'vitest';
import type { Phone } from './phone';

/** Turns a wheel with the arrow keys until it shows the value. */
export async function turnWheel({ page }: Phone, wheel: string, value: string, key = 'ArrowDown') {
  const control = page.getByRole('spinbutton', { name: wheel, exact: true });
  const shown = () => control.getAttribute('aria-valuetext');
  for (let before = await shown(); before !== value; before = await shown()) {
    await control.press(key);
    await expect.poll(shown, { timeout: 10_000 }).not.toBe(before);
  }
}
