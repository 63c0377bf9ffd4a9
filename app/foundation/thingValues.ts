/**
 * Property values that record an answer; `as const` keeps them literal types.
 */
export const ThingValues = {
  Accepted: 'accepted',
  Refused: 'refused',
  Unchecked: 'unchecked',
} as const;
