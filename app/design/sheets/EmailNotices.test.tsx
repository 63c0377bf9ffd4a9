/*
 * Takes the sheet from its first view, which says that a mail was sent, to the view that offers to
 * send it again, and checks what leads back: a successful answer or closing the sheet, but not a
 * failure. The backend is a mock that answers with ResultPairs. Timers are real here, so the tests
 * wait for the sheet's changes.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { renderWidget } from '../renderWidget';
import type { BottomSliderHandle } from './BottomSlider';
import { VerifyAccountOverlay } from './EmailNotices';

const aemData = {
  REGISTRATION_EMAIL_CONFIRMATION_CONTENT: new AEMComponent({ text: 'We have sent you an e-mail' }),
  REGISTRATION_BTN_EMAIL_NOT_RECEIVED: new AEMComponent({ text: 'No e-mail' }),
  REGISTRATION_BTN_RESEND_EMAIL: new AEMComponent({ ctaItems: [{ ctaLabel: 'Send it again' }] }),
};

const sent = 'We have sent you an e-mail';
/**
 * Shared by both tests along with its call count, which is why the second one clears it before
 * counting.
 */
const send = vi.fn<() => Promise<ResultPair<unknown>>>();

async function openSheet() {
  const ref = createRef<BottomSliderHandle>();
  renderWidget(<VerifyAccountOverlay ref={ref} aemData={aemData} onEmailNotReceived={send} />);
  act(() => ref.current?.show());
  fireEvent.click(await screen.findByText('No e-mail'));
  return ref;
}

test('the mail counts as sent only when the backend says so', async () => {
  await openSheet();
  // The async act lets the answer arrive and be rendered before the next expectation.
  const sendAgain = () => act(async () => fireEvent.click(screen.getByText('Send it again')));
  send.mockResolvedValueOnce(fail('offline'));
  await sendAgain();
  expect(screen.getByRole('alert', { hidden: true }).textContent).toContain('Something went wrong');
  expect(screen.queryByText(sent)).toBeNull();

  send.mockResolvedValueOnce(ok({}));
  await sendAgain();
  screen.getByText(sent);
  // Hidden elements are included, so null means that the alert is gone and not just out of view.
  expect(screen.queryByRole('alert', { hidden: true })).toBeNull();
});

test('a second press sends no second mail, and a closed sheet begins anew', async () => {
  send.mockClear();
  const ref = await openSheet();
  // Keeps the promise's resolve function, so the request stays open during both presses and the
  // closing, until the test answers it.
  let answer = (_: ResultPair<unknown>) => {};
  send.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const button = screen.getByLabelText('Send it again');
  fireEvent.click(button);
  fireEvent.click(button);
  expect(send).toHaveBeenCalledTimes(1);

  act(() => ref.current?.hide());
  await screen.findByText(sent);
  // The failure arrives after closing and must neither raise an alert nor move the sheet off its
  // first view.
  await act(async () => answer(fail('timeout')));
  expect(screen.queryByRole('alert', { hidden: true })).toBeNull();
  screen.getByText(sent);
});
