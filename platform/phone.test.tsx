/*
 * Exercises the simulated phone through the page as a user would: alerts, permissions, settings,
 * notifications, modal windows, pictures and a broken screen. Each test gets a freshly mounted
 * navigation in its own element, and show puts a component on it as the root screen. Escape plays
 * the part of the back key. Module state such as permissions is not reset between tests, so a test
 * sets the states it depends on or starts from the defaults.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { useState } from 'react';
import { Alert, Animated, BackHandler, Image, Modal, Pressable, Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { alertsControl } from './alerts';
import { appState, appStateControl } from './appState';
import { files } from './files';
import { localNotifications } from './localNotifications';
import { mountNavigation, Navigation } from './navigation';
import { permissionsControl } from './permissionSwitches';
import { permissions } from './permissions';
import { type PushMessage, push } from './push';

let page: HTMLElement;
let unmount: () => void;

/**
 * The async act waits for setRoot and the updates it causes, so a test can query the screen as
 * soon as show resolves.
 */
const show = (Component: () => React.ReactNode) =>
  act(async () => {
    Navigation.registerComponent('Shown', () => Component);
    await Navigation.setRoot({ root: { component: { name: 'Shown' } } });
  });
const pressEscape = () => fireEvent.keyDown(document.body, { key: 'Escape' });

beforeEach(() => {
  page = document.body.appendChild(document.createElement('div'));
  act(() => {
    unmount = mountNavigation(page);
  });
});
afterEach(() => {
  // Alerts are cleared while navigation is still mounted, and act lets React apply both changes
  // before the element is removed.
  act(() => {
    alertsControl.clear();
    unmount();
  });
  page.remove();
});

test('an alert stays until it is answered, keeps the screen out of reach, and answers once', async () => {
  const onPress = vi.fn();
  await show(() => <Pressable accessibilityLabel="below" />);
  const below = screen.getByLabelText('below');
  // Gives the focus a known starting place; the end of the test expects it to return here.
  below.focus();
  act(() => Alert.alert('Remove?', 'It is gone then.', [{ text: 'No' }, { text: 'Yes', onPress }]));
  const dialog = screen.getByRole('alertdialog', { name: 'Remove?', description: 'It is gone then.' });
  expect(dialog.contains(document.activeElement)).toBe(true);
  expect(below.closest('[inert]')).not.toBeNull();
  // This alert was not given cancelable, so the back key must leave it open.
  pressEscape();
  expect(dialog.isConnected).toBe(true);

  const yes = within(dialog).getByRole('button', { name: 'Yes' });
  fireEvent.click(yes);
  // The second click goes to the same button, kept from before the alert closed, and must not call
  // onPress again.
  fireEvent.click(yes);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(below.closest('[inert]')).toBeNull();
  // Waited for, since the focus need not be back at the moment the alert goes.
  await waitFor(() => expect(document.activeElement).toBe(below));
});

test('an alert that may be cancelled is closed by the back key; one shown during another lies in front', () => {
  const onDismiss = vi.fn();
  act(() => {
    Alert.alert('First', undefined, undefined, { cancelable: true, onDismiss });
    Alert.alert('Second');
  });
  expect(alertsControl.current()?.title).toBe('Second');
  // Neither alert was given buttons, so 'OK' is the one supplied by default. It closes the alert
  // in front, 'Second', and leaves 'First' for the back key.
  act(() => alertsControl.press('OK'));
  pressEscape();
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(alertsControl.current()).toBeNull();
});

test('permissions: the phone asks once for a group, and no more after the second refusal', async () => {
  const answer = async (button: string) => {
    // Two names are requested but one button is clicked; a separate question for the second name
    // would leave the promise waiting.
    const asked = permissions.requestMany(['bluetoothScan', 'bluetoothConnect']);
    fireEvent.click(await screen.findByRole('button', { name: button }));
    return act(() => asked);
  };
  expect(await answer("Don't allow")).toEqual({ bluetoothScan: 'denied', bluetoothConnect: 'denied' });
  // The first refusal left the state at 'ask', so the alert comes again; this second one stores
  // 'blocked', read as 'never_ask_again'.
  expect((await answer("Don't allow")).bluetoothScan).toBe('never_ask_again');
  // Nothing is clicked here, so the answer has to come from the stored state without an alert.
  expect(await permissions.request('bluetoothConnect')).toBe('never_ask_again');

  // Puts all three Bluetooth names back to 'ask' and forgets the earlier refusal, so the question
  // can be put again.
  act(() => permissionsControl.setGroup('bluetoothScan', 'ask'));
  expect((await answer('Allow')).bluetoothConnect).toBe('granted');
  expect(await permissions.check('bluetoothScan')).toBe(true);
});

test('the settings page sends the app to the background until it is left', async () => {
  const states: string[] = [];
  const stop = appState.subscribe((state) => void states.push(state));
  act(() => permissions.openAppSettings());
  const bluetooth = await screen.findByRole('switch', { name: 'Bluetooth' });
  fireEvent.click(bluetooth);
  await waitFor(() => expect((bluetooth as HTMLInputElement).checked).toBe(false));
  // Switches Bluetooth back on, so that the changed setting does not carry over into later tests.
  fireEvent.click(bluetooth);
  pressEscape();
  expect(screen.queryByRole('switch')).toBeNull();
  // The exact list also proves that working the switch on the page caused no further change of
  // state.
  expect(states).toEqual(['background', 'active']);
  stop();
});

test('a tapped notification opens the app and reaches it as one opened from outside', async () => {
  const received: PushMessage[] = [];
  push.configure({ onRegister: () => undefined, onNotification: (message) => void received.push(message) });
  act(() => {
    permissionsControl.set('notifications', 'granted');
    // The app has to be in the background before the notification is shown, as the message is
    // expected to say foreground: false even though the tap then makes the app active.
    appStateControl.set('background');
    localNotifications.show({ channelId: 'c', title: 'Low', message: 'Charge it', userInfo: { cta: 'X' } });
  });
  fireEvent.click(screen.getByRole('button', { name: /Low/ }));
  expect(appState.current()).toBe('active');
  // Compares just the listed fields, so the message may carry others; userInfo arrives as data.
  expect(received).toMatchObject([{ foreground: false, userInteraction: true, data: { cta: 'X' } }]);
  expect(screen.queryByText('Charge it')).toBeNull();
});

test('a modal window takes the back key before the screen below', async () => {
  // Returning true would mark the back key as handled. The listener is registered before the
  // window opens, and the window must still come first.
  const below = vi.fn(() => true);
  BackHandler.addEventListener('hardwareBackPress', below);
  await show(() => {
    const [isOpen, setOpen] = useState(true);
    return (
      <Modal visible={isOpen} onRequestClose={() => setOpen(false)}>
        <Text>in the window</Text>
      </Modal>
    );
  });
  expect(screen.getByText('in the window')).toBeTruthy();
  pressEscape();
  expect(screen.queryByText('in the window')).toBeNull();
  expect(below).not.toHaveBeenCalled();
});

test('pressables widen their touch area, and pictures come out of the files of the phone', async () => {
  const onPress = vi.fn();
  const address = 'file:///data/user/0/com.qor.dozizu.mobile/files/picture.png';
  await files.writeBytes(address, new Uint8Array([1]));
  await show(() => (
    <Pressable accessibilityRole="button" hitSlop={12} onPress={onPress}>
      <Image source={{ uri: address }} accessibilityLabel="picture" />
    </Pressable>
  ));
  // The touch area is the button's first child; a hitSlop of 12 pushes its top edge 12 pixels out,
  // hence -12px.
  const area = screen.getByRole('button').firstElementChild as HTMLElement;
  expect(getComputedStyle(area).top).toBe('-12px');
  fireEvent.click(area);
  expect(onPress).toHaveBeenCalledTimes(1);
  // The picture's bytes are read asynchronously, so the blob address shows up some time after the
  // first drawing.
  await waitFor(() => expect(page.querySelector('img')?.src).toMatch(/^blob:/));
  const first = page.querySelector('img')?.src;
  // Writing the same file again must give the picture a new blob address; otherwise the old bytes
  // would stay on the screen.
  await files.writeBytes(address, new Uint8Array([2]));
  await waitFor(() => expect(page.querySelector('img')?.src).not.toBe(first));
});

test('animations that ask for the native driver run without a warning', () => {
  // The spy still lets warnings through to the console; it just counts them.
  const warn = vi.spyOn(console, 'warn');
  Animated.timing(new Animated.Value(0), { toValue: 1, duration: 0, useNativeDriver: true }).start();
  expect(warn).not.toHaveBeenCalled();
  warn.mockRestore();
});

test('a screen that breaks leaves a way back', async () => {
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // Has to come before show, so that the timer that throws the error again is a fake one. Faking
  // setTimeout alone leaves promises running, which show waits for.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  await show(() => {
    throw new Error('broken screen');
  });
  // Running the timers here makes the error surface inside expect rather than as an uncaught one
  // that would fail the run.
  expect(() => vi.runAllTimers()).toThrow('broken screen');
  vi.useRealTimers();
  expect(screen.getByRole('button', { name: 'Go back' })).toBeTruthy();
  quiet.mockRestore();
});
