/*
 * Runs one payload run through the banner overlay, using the app's real store and a faked device
 * lookup. Dispatched actions drive the screen from progress to success to failure, and the Close
 * button then has to empty the run's state in the store. The steps build on each other, so their
 * order matters: the error is added to a run that already has two successes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { mssActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { BannerOverlay } from './BannerOverlay.screen';

const texts = {
  MSS_UPDATE_TITLE: 'Preparing',
  MSS_UPDATE_TITLE_FAIL: 'Failed',
  MSS_UPDATE_TITLE_SUCCESS: 'Ready',
  MSS_DEVICE_LABEL: 'Device',
};
/**
 * The close label sits in ctaItems because MssLoader reads it as a button label, unlike the plain
 * texts.
 */
const aemData = {
  ...Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, new AEMComponent({ text })])),
  MSS_BTN_CLOSE: new AEMComponent({ ctaItems: [{ ctaLabel: 'Close' }] }),
};

/**
 * Picks out device names and numbered labels in document order, so one array checks both sorting
 * and numbering.
 */
const rows = () => screen.queryAllByText(/^(Device \d|[A-Z]+ POD)$/).map(({ textContent }) => textContent);

it('shows a payload run, then its outcome with the devices that matter, and ends it', async () => {
  vi.spyOn(DeviceHelper.prototype, 'getByDeviceAddress').mockImplementation(
    async (address) => ({ device: { deviceAddress: address, deviceName: `${address} pod` } }) as Device,
  );
  store.dispatch(mssActions.setMssStatus('START'));
  render(
    <Provider store={store}>
      <BannerOverlay
        componentId="1"
        locale="en_GB"
        tenant={{ urls: {} }}
        aemData={aemData}
        bannerType="MSS"
      />
    </Provider>,
  );
  screen.getByText('Preparing');
  expect(screen.queryByRole('button')).toBeNull();

  // The async act also lets the looked-up devices arrive before the rows are read.
  await act(async () => {
    store.dispatch(mssActions.addSuccessDevice('old'));
    store.dispatch(mssActions.addSuccessDevice('new'));
    store.dispatch(mssActions.setMssStatus('COMPLETE'));
  });
  screen.getByText('Ready');
  // The device added last comes first, and the numbers follow the display order.
  expect(rows()).toEqual(['NEW POD', 'Device 1', 'OLD POD', 'Device 2']);

  await act(async () => void store.dispatch(mssActions.addErrorDevice('lost')));
  screen.getByText('Failed');
  // One failed device is enough to take both successes off the list.
  expect(rows()).toEqual(['LOST POD', 'Device 1']);

  fireEvent.click(screen.getByRole('button', { name: 'Close' }));
  expect(store.getState().mss).toMatchObject({ status: null, errorsDevices: [], successDevices: [] });
});
