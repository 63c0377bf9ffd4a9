/*
 * Sends wheel events to an element with the spinbutton role and checks which arrow keys reach it
 * and whether scrolling was prevented.
 */
import { expect, test, vi } from 'vitest';
import { connectMouseWheel } from './mouseWheel';

test('a picker turns by as many entries as the wheel by notches, and scrolls under fingers', () => {
  const picker = document.body.appendChild(document.createElement('div'));
  picker.setAttribute('role', 'spinbutton');
  const turn = vi.fn();
  picker.addEventListener('keydown', ({ key }) => turn(key));
  const stop = connectMouseWheel();
  const roll = (deltaY: number, wheelDeltaY: number) => {
    // The constructor takes no `wheelDeltaY`, so it is assigned to the finished event below.
    const event = new WheelEvent('wheel', { deltaY, bubbles: true, cancelable: true });
    picker.dispatchEvent(Object.assign(event, { wheelDeltaY }));
    return event.defaultPrevented;
  };

  expect(roll(-100, 120)).toBe(true);
  // A busy browser adds notches up.
  expect(roll(200, -240)).toBe(true);
  // -120 is exactly -3 times 40, the mark of a track pad, although it would also make one whole
  // notch.
  expect(roll(40, -120)).toBe(false);
  expect(turn.mock.calls.flat()).toEqual(['ArrowUp', 'ArrowDown', 'ArrowDown']);
  stop();
});
