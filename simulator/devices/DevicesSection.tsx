import { useSyncExternalStore } from 'react';
import { flavours } from '#simulator/backend/flavours';
import { takesPods } from './controls';
import { controls, memory, onLinkChange } from './pageDevices';
import { canPuff } from './puffs';
import { type Fault, faults, type SimulatedDevice } from './simulatedDevice';
import './devices.css';

/** Some of the errors for which the app has texts, and one for which it has none. */
const deviceErrors: [number, string][] = [
  [7, 'Device detected'],
  [12, 'Too cold'],
  [13, 'Too hot'],
  [14, 'Charging failed'],
  [24, 'Pod resistance'],
  [26, 'Pod not readable'],
  [23, 'Unknown error'],
];

function Check({ label, isOn, onChange }: { label: string; isOn: boolean; onChange(on: boolean): void }) {
  return (
    <label>
      <input type="checkbox" checked={isOn} onChange={(event) => onChange(event.target.checked)} />
      {label}
    </label>
  );
}

function PodChoice({ device: { deviceAddress, pod } }: { device: SimulatedDevice }) {
  return (
    <label className="device-row">
      Pod{pod ? ` ${pod.remainingVolume}%` : ''}
      <select
        value={pod?.sku ?? ''}
        onChange={(event) => controls.setPod(deviceAddress, event.target.value || null)}
      >
        <option value="">None</option>
        {flavours.map(({ id, name, sku }) => (
          <optgroup key={id} label={name}>
            {sku.map((article) => (
              <option key={article} value={article}>
                {name}, {Number(article.slice(-2))} mg
              </option>
            ))}
          </optgroup>
        ))}
      </select>
    </label>
  );
}

function Device({ device, isConnected }: { device: SimulatedDevice; isConnected: boolean }) {
  const { deviceAddress, deviceName, level, isNear, isCharging, locked, fault, isBonded, puffs } = device;
  const state = isConnected ? 'connected' : isNear ? 'near' : 'away';
  return (
    <details className="device">
      <summary>
        {deviceName}
        <small>
          {state}, {level}%
        </small>
      </summary>
      <div className="device-row">
        <button type="button" disabled={!canPuff(device)} onClick={() => controls.puff(deviceAddress)}>
          Puff
        </button>
        <button type="button" disabled={!canPuff(device)} onClick={() => controls.puff(deviceAddress, 10)}>
          10 puffs
        </button>
        <small>{puffs.length > 0 ? `${puffs.length} kept` : null}</small>
      </div>
      <div className="device-row">
        <Check label="Near" isOn={isNear} onChange={(on) => controls.setNear(deviceAddress, on)} />
        <Check label="Locked" isOn={locked} onChange={(on) => controls.setLocked(deviceAddress, on)} />
        <Check
          label="Charging"
          isOn={isCharging}
          onChange={(on) => controls.setCharging(deviceAddress, on)}
        />
      </div>
      {takesPods(device) ? <PodChoice device={device} /> : null}
      <label className="device-row">
        Battery
        <input
          type="range"
          value={level}
          onChange={(event) => controls.setLevel(deviceAddress, event.target.valueAsNumber)}
        />
      </label>
      <label className="device-row">
        Fault
        <select
          value={fault}
          onChange={(event) => controls.setFault(deviceAddress, event.target.value as Fault)}
        >
          {Object.entries(faults).map(([name, label]) => (
            <option key={name} value={name}>
              {label}
            </option>
          ))}
        </select>
      </label>
      <label className="device-row">
        Report
        <select
          value=""
          onChange={({ target }) =>
            controls.reportError(deviceAddress, Number(target.value), target.selectedOptions[0]?.text ?? '')
          }
        >
          <option value="">An error…</option>
          {deviceErrors.map(([code, label]) => (
            <option key={code} value={code}>
              {label}
            </option>
          ))}
        </select>
      </label>
      <div className="device-row">
        <button type="button" disabled={!isConnected} onClick={() => controls.dropLink(deviceAddress)}>
          Drop the link
        </button>
        <button type="button" disabled={!isBonded} onClick={() => controls.forget(deviceAddress)}>
          Forget on phone
        </button>
      </div>
    </details>
  );
}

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
  return devices.map((device) => (
    <Device
      key={device.deviceAddress}
      device={device}
      isConnected={connected.includes(device.deviceAddress)}
    />
  ));
}
