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

test('the mail counts as sent only when the backend says so', async () => {
  const send = vi.fn<() => Promise<ResultPair<unknown>>>();
  const ref = createRef<BottomSliderHandle>();
  renderWidget(<VerifyAccountOverlay ref={ref} aemData={aemData} onEmailNotReceived={send} />);
  act(() => ref.current?.show());
  fireEvent.click(await screen.findByText('No e-mail'));

  send.mockResolvedValueOnce(fail('offline'));
  fireEvent.click(screen.getByText('Send it again'));
  expect((await screen.findByRole('alert', { hidden: true })).textContent).toContain('Something went wrong');
  expect(screen.queryByText('We have sent you an e-mail')).toBeNull();

  send.mockResolvedValueOnce(ok({}));
  fireEvent.click(screen.getByText('Send it again'));
  await screen.findByText('We have sent you an e-mail');
  expect(screen.queryByRole('alert', { hidden: true })).toBeNull();
});
