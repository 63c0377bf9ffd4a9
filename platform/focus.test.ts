/*
 * Runs the focus helpers against a real page: every test gets fresh markup with the loss catcher
 * attached to the body, moves, disables or removes what has the focus, and then looks at the
 * active element. Where the catcher has to act, the test waits, because it mends on a timer; the
 * other helpers act at once and are checked directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { catchLostFocus, enterScreen, holdFocus, passFocusOn } from './focus';

/**
 * Only elements with tabindex -1 can stand in for a lost control: the sheet and the screen, but
 * not the row.
 */
const page = `
  <div id="screen" tabindex="-1">
    <button id="first"></button>
    <div id="row"><button id="second"></button></div>
    <button id="third"></button>
    <div id="sheet" tabindex="-1"><button id="answer"></button></div>
  </div>`;

const part = (id: string) => document.getElementById(id) as HTMLButtonElement;
const focused = () => document.activeElement?.id;

let stop = () => {};
beforeEach(() => {
  document.body.innerHTML = page;
  stop = catchLostFocus(document.body);
});
afterEach(() => stop());

test('the view around a control that goes takes the focus; one that is left on purpose keeps nothing', async () => {
  part('answer').focus();
  part('answer').remove();
  await vi.waitFor(() => expect(focused()).toBe('sheet'));
  part('sheet').remove();
  await vi.waitFor(() => expect(focused()).toBe('screen'));

  part('first').focus();
  part('first').blur();
  // Outlasts the catcher's 50 ms, so that a wrong move would have happened by now.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(document.activeElement).toBe(document.body);
});

test('a control that was only busy gets the focus back', async () => {
  part('first').focus();
  // Browsers take it from a disabled control by themselves.
  part('first').blur();
  // Set in the same turn as the blur: when the timer fires, the control already can't hold the
  // focus.
  part('first').disabled = true;
  await vi.waitFor(() => expect(focused()).toBe('screen'));
  part('first').disabled = false;
  await vi.waitFor(() => expect(focused()).toBe('first'));
});

test('a row that goes passes the focus to the next one, the last row to the one before', () => {
  part('second').focus();
  passFocusOn(part('row'));
  expect(focused()).toBe('third');
  part('answer').focus();
  passFocusOn(part('sheet'));
  expect(focused()).toBe('third');
});

test('a sheet that rose while its screen was covered has the focus once the screen is in front', () => {
  part('screen').setAttribute('inert', '');
  const letGo = holdFocus(part('sheet'));
  part('screen').removeAttribute('inert');
  part('sheet').blur();
  // The first button lies outside the held sheet, so it is passed over until the hold is let go.
  enterScreen(part('screen'), part('first'));
  expect(focused()).toBe('sheet');
  part('sheet').blur();
  letGo();
  enterScreen(part('screen'), part('first'));
  expect(focused()).toBe('first');
});
