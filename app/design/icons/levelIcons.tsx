/*
 * Turns a battery or liquid percentage into an icon by walking a table of upper limits.
 */
import { QORIcon, type QORIconName } from './QORIcon';

type Step = readonly [upTo: number, glyph: QORIconName];

const batterySteps: readonly Step[] = [
  [10, 'battery-10'],
  [20, 'battery-20'],
  [30, 'battery-30'],
  [40, 'battery-40'],
  [50, 'battery-50'],
  [60, 'battery-60'],
  [70, 'battery-70'],
  [80, 'battery-80'],
  [90, 'battery-90'],
  [Number.POSITIVE_INFINITY, 'battery-full'],
];

const dropSteps: readonly Step[] = [
  [19, 'drop-10'],
  [39, 'drop-20'],
  [59, 'drop-40'],
  [79, 'drop-60'],
  [99, 'drop-80'],
];

/**
 * The first limit that is not below the level wins, so the tables must stay in rising order: 42
 * passes 40 and stops at 50.
 */
const stepFor = (steps: readonly Step[], level: number) => steps.find(([upTo]) => level <= upTo)?.[1];

export function getIconBatteryFromPercentage(level = 100, charging = false): QORIconName {
  if (charging === true) return 'battery-in-charge';
  // Zero needs its own check, because 0 <= 10 would give battery-10.
  if (level === 0) return 'battery';
  return stepFor(batterySteps, level) ?? 'battery';
}

export function getDropIconFromPercentage(level: number) {
  const name = level === 0 ? 'drop-0' : (stepFor(dropSteps, level) ?? 'drop-100');
  return <QORIcon name={name} size={19} style={{ left: 1 }} />;
}
