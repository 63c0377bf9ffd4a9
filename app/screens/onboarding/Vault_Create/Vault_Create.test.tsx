/*
 * Mounts the vault screen under the project's own navigation in a DOM page and drives it by its
 * visible texts, with the vault operation and the film stubbed. Before each test a fresh root is
 * set up, and afterwards it is unmounted and the stub forgets its calls. The helpers walk through
 * PIN and security question, and a press first waits for the touch pause to end, so steps can
 * follow each other without being lost in it.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { mountNavigation, Navigation } from '#platform/navigation';
import { touchPause } from '#platform/touchPause';
import { Vault_Create } from './Vault_Create.screen';

vi.setConfig({ testTimeout: 30_000 });

/**
 * Vitest moves vi.mock above the imports, so the function its factory refers to is created up
 * there as well. Every vaultCreation call gives this same function, so calls are counted across
 * renders.
 */
const { createVault } = vi.hoisted(() => ({ createVault: vi.fn() }));
vi.mock('./vaultCreation', () => ({ vaultCreation: () => createVault }));
vi.mock('../vault/VaultFilm', () => ({ VaultFilm: () => null }));

const button = (ctaLabel: string) => new AEMComponent({ ctaItems: [{ ctaLabel }] });
const aemData = {
  VAULT_BTN_CREATE: button('Create'),
  VAULT_BTN_CONFIRM_PIN: button('Confirm'),
  VAULT_BTN_CONFIRM_QUESTION: button('Secure'),
  VAULT_BTN_CONTINUE: button('Continue'),
  PET: new AEMComponent({ text: 'Pet?' }),
};
const tenant = { vault_questions: ['PET'], urls: {} };

let stop: () => void;

async function press(name: string) {
  await vi.waitFor(() => expect(touchPause.isOn()).toBe(false));
  await act(async () => fireEvent.click(screen.getByText(name)));
}
const type = (name: RegExp | string, value: string) =>
  act(async () => fireEvent.change(screen.getByLabelText(name), { target: { value } }));

async function answerEverything() {
  await press('Create');
  // The pattern finds the box whose label ends in a space and the digit: 2 goes into the one
  // ending in " 2", which makes the PIN 1234.
  for (const digit of [1, 2, 3, 4]) await type(new RegExp(` ${digit}$`), String(digit));
  await press('Confirm');
  await press('Pet?');
  await type('Pet?', 'Rex');
}

beforeEach(async () => {
  // The test's aemData and tenant are spread last, so they win over whatever the navigation
  // passes.
  Navigation.registerComponent(Screens.Vault_Create, () => (props) => (
    <Provider store={store}>
      <Vault_Create {...(props as ScreenProps)} {...({ aemData, tenant } as object)} />
    </Provider>
  ));
  const page = document.body.appendChild(document.createElement('div'));
  act(() => {
    stop = mountNavigation(page);
  });
  await act(() =>
    Navigation.setRoot({ root: { stack: { children: [{ component: { name: Screens.Vault_Create } }] } } }),
  );
});

afterEach(() => {
  act(() => stop());
  document.body.replaceChildren();
  vi.restoreAllMocks();
  createVault.mockReset();
});

it('makes the vault of what was entered, once', async () => {
  createVault.mockResolvedValue([true, null]);
  await answerEverything();
  await press('Secure');
  // Comparing the whole list of calls checks content and count together: a second call would add
  // an entry and fail. The question is expected by its key PET, not by its label.
  expect(createVault.mock.calls).toEqual([[{ pin: '1234', questionId: 'PET', answer: 'Rex' }]]);
  await screen.findByText('Continue');
});

it('does not take a double press on the PIN for a yes to the answer from before', async () => {
  await answerEverything();
  // Goes back to the PIN with the answer still filled in. The pause is waited for before a click
  // and not after it, so the check below sees the one that Confirm began.
  await act(async () => fireEvent.keyDown(window, { key: 'Escape' }));
  await press('Confirm');
  expect(touchPause.isOn()).toBe(true);
});
