/*
 * Draws two selects whose values live outside React, one for the camera scene and one for the
 * outcome of a document scan. A choice is written to its store and comes back through the
 * subscription, so the selects also follow changes made elsewhere.
 */
import { useSyncExternalStore } from 'react';
import { type CameraScene, cameraScenes, cameraView } from '#platform/camera/cameraView';
import { type DocumentOutcome, documentOutcome } from '#platform/documentScanner';

/**
 * A scene added to cameraScenes appears here by itself. The const assertion keeps each pair a
 * tuple, which the options require.
 */
const scenes = Object.entries(cameraScenes).map(([value, { label }]) => [value, label] as const);

/**
 * The type refuses a value that is no outcome, but it does not notice when one is missing from the
 * list.
 */
const documents: readonly (readonly [DocumentOutcome, string])[] = [
  ['approved', 'Approved'],
  ['refused', 'Refused'],
  ['otherPerson', 'Somebody else’s'],
  ['givenUp', 'Scan given up'],
  ['brokenOff', 'Scan breaks off'],
];

type ChoiceProps = {
  label: string;
  value: string;
  options: readonly (readonly [string, string])[];
  /**
   * A select gives back a bare string. The casts in VerificationSection hold as long as the
   * options contain only values of the matching type.
   */
  onChange: (value: string) => void;
};

const Choice = ({ label, value, options, onChange }: ChoiceProps) => (
  <label className="phone-setting">
    {label}
    <select value={value} onChange={(event) => onChange(event.target.value)}>
      {options.map(([option, text]) => (
        <option key={option} value={option}>
          {text}
        </option>
      ))}
    </select>
  </label>
);

/** Who looks into the camera, and what comes of a photo ID. */
export function VerificationSection() {
  const scene = useSyncExternalStore(cameraView.subscribe, cameraView.get);
  const outcome = useSyncExternalStore(documentOutcome.subscribe, documentOutcome.get);
  return (
    <>
      <Choice
        label="Face"
        value={scene}
        options={scenes}
        onChange={(value) => cameraView.set(value as CameraScene)}
      />
      <Choice
        label="Photo ID"
        value={outcome}
        options={documents}
        onChange={(value) => documentOutcome.set(value as DocumentOutcome)}
      />
    </>
  );
}
