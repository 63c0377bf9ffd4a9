/*
 * The building blocks of a device's panel: signal lights, pod, battery, power, faults, error
 * reports and firmware features. They take the device as a prop and draw it as it is stored. An
 * input does not hold its value itself; it calls the controls with the device's address, and the
 * changed device comes back as a new prop. Choices are built from shared tables, so a new fault,
 * feature or flavour appears here without a change.
 */
import { flavours } from '#simulator/backend/flavours';
import { controls } from './pageDevices';
import { plainPods } from './pods';
import { type Fault, type Feature, faultGroups, features, type SimulatedDevice } from './simulatedDevice';

type Part = { device: SimulatedDevice };

/**
 * The tick follows isOn and not the click, so it moves once the caller has changed the state
 * behind it.
 */
export function Check({
  label,
  isOn,
  onChange,
}: {
  label: string;
  isOn: boolean;
  onChange(on: boolean): void;
}) {
  return (
    <label>
      <input type="checkbox" checked={isOn} onChange={(event) => onChange(event.target.checked)} />
      {label}
    </label>
  );
}

/** What the device does at this moment, and how strongly it is set to. */
export function Signals({ device: { signal, ledLevel, hapticLevel, buzzLevel } }: Part) {
  // The level is the strength that is set, shown even while nothing happens; the third value tells
  // whether the signal is on now. Without a signal it is undefined. A false is also turned into
  // undefined below, since React would write data-on="false" and the attribute would still be
  // present.
  const ways = [
    ['Light', ledLevel, signal?.light],
    ['Vibration', hapticLevel, signal?.haptic],
    ['Sound', buzzLevel, signal?.sound],
  ] as const;
  return (
    <div className="device-signals">
      {ways.map(([label, level, isOn]) => (
        <span key={label} data-on={isOn || undefined}>
          {label}
          <small>{level}%</small>
        </span>
      ))}
    </div>
  );
}

/**
 * The remaining volume is shown for flavoured pods but not for those in plainPods. The empty
 * option stands for no pod and is passed on as null, which takes the pod out. For flavours the
 * last two characters of the article are read as the strength, so one ending in "06" is labelled 6
 * mg.
 */
export function PodChoice({ device: { deviceAddress, pod } }: Part) {
  return (
    <label className="device-row">
      {pod && !(pod.sku in plainPods) ? `Pod ${pod.remainingVolume}%` : 'Pod'}
      <select
        value={pod?.sku ?? ''}
        onChange={(event) => controls.setPod(deviceAddress, event.target.value || null)}
      >
        <option value="">None</option>
        {Object.entries(plainPods).map(([article, label]) => (
          <option key={article} value={article}>
            {label}
          </option>
        ))}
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

/**
 * A range input runs from 0 to 100 by default, which fits a percentage. Dragging it to 0 also
 * makes the device forget the time.
 */
export const Battery = ({ device: { deviceAddress, level } }: Part) => (
  <label className="device-row">
    {`Battery ${level}%`}
    <input
      type="range"
      value={level}
      onChange={(event) => controls.setLevel(deviceAddress, event.target.valueAsNumber)}
    />
  </label>
);

/**
 * The value is in tenths of a watt: the slider's 25 to 65 mean 2.5 W to 6.5 W, and 45 is shown as
 * 4.5 W.
 */
export const Power = ({ device: { deviceAddress, cloudLevel } }: Part) => (
  <label className="device-row">
    {`Power ${cloudLevel / 10} W`}
    <input
      type="range"
      min={25}
      max={65}
      value={cloudLevel}
      onChange={(event) => controls.setPower(deviceAddress, event.target.valueAsNumber)}
    />
  </label>
);

/**
 * The cast holds because the options are "none" and the names in faultGroups; an option added by
 * hand would have to be a Fault too.
 */
export const FaultChoice = ({ device: { deviceAddress, fault } }: Part) => (
  <label className="device-row">
    Fault
    <select value={fault} onChange={(event) => controls.setFault(deviceAddress, event.target.value as Fault)}>
      <option value="none">None</option>
      {Object.entries(faultGroups).map(([group, faults]) => (
        <optgroup key={group} label={group}>
          {Object.entries(faults).map(([name, label]) => (
            <option key={name} value={name}>
              {label}
            </option>
          ))}
        </optgroup>
      ))}
    </select>
  </label>
);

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

/**
 * The value stays empty, so the list falls back to its first entry after a choice and the same
 * error can be reported twice running. Choosing "Too hot" sends the code 13 together with that
 * label.
 */
export const ErrorReport = ({ device: { deviceAddress } }: Part) => (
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
);

/**
 * Devices store what they do not know, so a box is ticked when its feature is absent from that
 * list.
 */
export const Features = ({ device: { deviceAddress, unsupported } }: Part) => (
  <fieldset className="device-features">
    <legend>Its firmware knows</legend>
    {Object.entries(features).map(([name, label]) => (
      <Check
        key={name}
        label={label}
        isOn={!unsupported.includes(name as Feature)}
        onChange={(on) => controls.setSupported(deviceAddress, name as Feature, on)}
      />
    ))}
  </fieldset>
);
