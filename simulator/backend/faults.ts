import { randomUUID } from 'node:crypto';
import { isFields, Refusal } from './call';

export type Fault = {
  /** "/v1.0/things", "/v1.0/endmarket/*", or "*" for everything. */
  path: string;
  method?: string;
  /** Only commands that change this property, such as "OPT_IN_STATS". */
  property?: string;
  /** How many requests it meets; without it, all until it is removed. */
  times?: number;
  /** Wait before anything else happens, in milliseconds. */
  delay?: number;
  /** Answer with this status. */
  status?: number;
  /** Answer with this body: an object as JSON, a text as it is. */
  body?: unknown;
  /** Never answer. */
  silent?: boolean;
  /** Cut the connection, as if the network were down. */
  offline?: boolean;
  /** Do what was asked, and only then fail: the answer is lost, not the work. */
  afterwards?: boolean;
};

export type ActiveFault = Fault & { id: string };

const kinds: Record<keyof Fault, 'string' | 'number' | 'boolean' | 'any'> = {
  path: 'string',
  method: 'string',
  property: 'string',
  times: 'number',
  delay: 'number',
  status: 'number',
  body: 'any',
  silent: 'boolean',
  offline: 'boolean',
  afterwards: 'boolean',
};

export function readFault(value: unknown): Fault {
  if (!isFields(value) || typeof value.path !== 'string') throw new Refusal(400, 'A fault needs its "path".');
  for (const [name, given] of Object.entries(value)) {
    const kind = kinds[name as keyof Fault];
    if (!kind || (kind !== 'any' && typeof given !== kind))
      throw new Refusal(400, `"${name}" is not understood.`);
  }
  const { status } = value;
  if (typeof status === 'number' && !(Number.isInteger(status) && status >= 200 && status <= 599)) {
    throw new Refusal(400, 'The status must lie between 200 and 599.');
  }
  return value as Fault;
}

const fits = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

export function createFaults() {
  let active: ActiveFault[] = [];
  return {
    add(fault: Fault) {
      const id = randomUUID();
      active = [...active, { ...fault, id }];
      return id;
    },
    remove(id: string) {
      active = active.filter((fault) => fault.id !== id);
    },
    clear() {
      active = [];
    },
    list: () => active,
    /** The fault that this request meets, counted as one of its times. */
    take(method: string, path: string, property?: string): Fault | undefined {
      const fault = active.find(
        (each) =>
          (!each.method || each.method === method) &&
          (!each.property || each.property === property) &&
          fits(each.path, path),
      );
      if (fault?.times !== undefined) {
        fault.times -= 1;
        if (fault.times <= 0) active = active.filter((each) => each !== fault);
      }
      return fault;
    },
  };
}

export type Faults = ReturnType<typeof createFaults>;
