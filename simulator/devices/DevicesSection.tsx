/*
 * Draws a panel with a foldable block per simulated device, through which a person handles the
 * device. It subscribes to two sources, the device memory and the link changes, because whether a
 * device is connected is asked of the controls and not stored with the device. Buttons and boxes
 * keep no state of their own: they call the controls or takePast, and the result comes back
 * through the subscriptions.
 */
import { useSyncExternalStore } from 'react';
import { Battery, Check, ErrorReport, FaultChoice, Features, PodChoice, Power, Signals } from './deviceParts';
import { controls, memory, onLinkChange } from './pageDevices';
import { takePast } from './pastChoices';
import { takesPods } from './pods';
import { canPuff } from './puffs';
import type { SimulatedDevice } from './simulatedDevice';
import './devices.css';

/**
 * The number of days is both the argument for takePast and the React key, so it must differ from
 * entry to entry.
 */
const pasts: [label: string, days: number][] = [
  ['A week of use', 7],
  ['A month', 30],
  ['A year', 365],
];

/**
 * The order decides which state wins. A connected device that rings shows its signal, and an
 * unpaired device that is far away reads "out of reach" and not "new".
 */
function stateOf({ signal, isInDfu, isNear, isBonded }: SimulatedDevice, isConnected: boolean) {
  if (signal) return signal.says;
  if (isInDfu) return 'waits for firmware';
  if (isConnected) return 'connected';
  if (!isNear) return 'out of reach';
  return isBonded ? 'paired' : 'new';
}

/**
 * The buttons for past use need a device that knows the time; running the battery down to 0 takes
 * that away until the phone sets the clock again.
 */
function Device({ device, isConnected }: { device: SimulatedDevice; isConnected: boolean }) {
  const { deviceAddress, deviceName, level, isNear, isCharging, locked, isBonded, firmware } = device;
  return (
    <details className="device">
      <summary>
        {deviceName}
        <small>
          {stateOf(device, isConnected)}, {level}%
        </small>
      </summary>
      <Signals device={device} />
      <div className="device-row">
        <button type="button" disabled={!canPuff(device)} onClick={() => controls.puff(deviceAddress)}>
          Puff
        </button>
        <button type="button" disabled={!canPuff(device)} onClick={() => controls.puff(deviceAddress, 10)}>
          10 puffs
        </button>
      </div>
      <div className="device-row" title="Once it is paired: as if it had been used without the phone">
        {pasts.map(([label, days]) => (
          <button
            key={days}
            type="button"
            disabled={!device.hasClock}
            onClick={() => takePast(deviceAddress, days)}
          >
            {label}
          </button>
        ))}
      </div>
      <div className="device-row">
        <Check label="In reach" isOn={isNear} onChange={(on) => controls.setNear(deviceAddress, on)} />
        <Check label="Locked" isOn={locked} onChange={(on) => controls.setLocked(deviceAddress, on)} />
        <Check
          label="Charging"
          isOn={isCharging}
          onChange={(on) => controls.setCharging(deviceAddress, on)}
        />
      </div>
      <Battery device={device} />
      <Power device={device} />
      {takesPods(device) ? <PodChoice device={device} /> : null}
      <FaultChoice device={device} />
      <ErrorReport device={device} />
      <Features device={device} />
      <div className="device-row">
        <button type="button" disabled={!isConnected} onClick={() => controls.dropLink(deviceAddress)}>
          Drop the link
        </button>
        <button type="button" disabled={!isBonded} onClick={() => controls.forget(deviceAddress)}>
          Forget on phone
        </button>
      </div>
      {device.isInDfu ? (
        <button type="button" onClick={() => controls.leaveDfu(deviceAddress)}>
          Go on with firmware {firmware}
        </button>
      ) : (
        <small>Firmware {firmware}</small>
      )}
    </details>
  );
}

/**
 * Joined into one string because useSyncExternalStore compares snapshots by identity: a fresh
 * array would look like a change at every check and render without end. Two connected devices give
 * "AA:01,AA:02".
 */
const findConnected = () =>
  memory
    .get()
    .map(({ deviceAddress }) => deviceAddress)
    .filter(controls.isConnected)
    .join();

/** The devices, for whoever holds them in the hand. */
export function DevicesSection() {
  const devices = useSyncExternalStore(memory.subscribe, memory.get);
  const connected = useSyncExternalStore(onLinkChange, findConnected);
  return (
    <>
      <p className="device-hint">They lie beside the phone. Pair one in the app, then use it here.</p>
      {devices.map((device) => (
        <Device
          key={device.deviceAddress}
          device={device}
          isConnected={connected.includes(device.deviceAddress)}
        />
      ))}
    </>
  );
}
