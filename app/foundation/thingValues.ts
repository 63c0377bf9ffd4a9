export const ThingValues = {
  Accepted: 'accepted',
  Refused: 'refused',
  Unchecked: 'unchecked',
} as const;

export type ThingValue = (typeof ThingValues)[keyof typeof ThingValues];
