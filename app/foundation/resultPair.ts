export type ResultPair<T> = [result: T | null, error: unknown | null];

export const ok = <T>(result: T | null): ResultPair<T> => [result, null];

/** A failure without a reason still counts as one, since callers test the error element. */
export const fail = (error: unknown): [null, unknown] => [null, error ?? new Error('Unknown error')];
