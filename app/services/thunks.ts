import type { ContentDocument } from '#app/foundation/contentTypes';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import type { RootAction } from '#app/foundation/store/actions';
import {
  FAILURE,
  qeloWorldConstants,
  REQUEST,
  rulesConstants,
  SUCCESS,
  thingsConstants,
} from '#app/foundation/store/actionTypes';
import type { Rule } from '#app/foundation/store/records';
import type { AppThunk } from '#app/foundation/store/store';
import type { Thing, ThingCommand } from '#app/foundation/thing';
import {
  createRule,
  createThing,
  deleteRule,
  deleteThing,
  doCommandEnqueued,
  factoryReset,
  getQeloWorldData,
  type ThingCode,
} from '#app/services/backend/iot';
import { getThingAsChanged } from '#app/services/things/getThingAsChanged';

type ThingsAnswer = { data?: Thing[] };
type OnSuccess<Answer> = (answer: Answer) => void;
type OnError = (error: unknown) => void;
/** Called whatever became of the request; a request that only waits in the queue has no answer. */
type OnDone<Answer> = (answer: Answer | null) => void;

// The store's own union ties every step to its payload; here the type is only known as text.
const step = (action: { type: string; payload?: unknown; error?: unknown }) =>
  action as unknown as RootAction;

/** Announces a backend call and its outcome to the store, then tells the caller. */
function call<Answer>(
  type: string,
  request: () => Promise<ResultPair<Answer>>,
  onSuccess?: OnSuccess<Answer>,
  onError?: OnError,
): AppThunk<Promise<void>> {
  return async (dispatch) => {
    dispatch(step({ type: REQUEST(type) }));
    const [payload, failure] = await request();
    if (failure || payload === null) {
      const error = failure ?? new Error('The answer is empty');
      dispatch(step({ type: FAILURE(type), error }));
      onError?.(error);
      return;
    }
    dispatch(step({ type: SUCCESS(type), payload }));
    onSuccess?.(payload);
  };
}

/** The same for calls that go through the request queue: they have no failure. */
function handOver<Answer>(
  type: string,
  request: () => Promise<ResultPair<Answer>>,
  onDone?: OnDone<Answer>,
): AppThunk<Promise<void>> {
  return async (dispatch) => {
    dispatch(step({ type: REQUEST(type) }));
    const [payload] = await request();
    dispatch(step({ type: SUCCESS(type), payload }));
    onDone?.(payload);
  };
}

/** A queued command has no answer; once it is stored, it stands for one itself. */
async function handOverCommand(command: ThingCommand): Promise<ResultPair<ThingCommand>> {
  const [, error] = await doCommandEnqueued(command);
  return error ? fail(error) : ok(command);
}

export const thingsThunks = {
  createThing: (
    vendor: string,
    group_id: string | null | undefined,
    codes: ThingCode[],
    onSuccess?: OnSuccess<ThingsAnswer>,
    onError?: OnError,
  ) => call(thingsConstants.CREATE_THING, () => createThing(vendor, group_id, codes), onSuccess, onError),
  getThing: (vendor: string, uuids: string, onSuccess?: OnSuccess<ThingsAnswer>, onError?: OnError) =>
    call(thingsConstants.GET_THING, () => getThingAsChanged(vendor, uuids), onSuccess, onError),
  factoryReset: (vendor: string, uuids: string, onSuccess?: OnSuccess<ThingsAnswer>, onError?: OnError) =>
    call(thingsConstants.FACTORY_RESET, () => factoryReset(vendor, uuids), onSuccess, onError),
  doCommand: (command: ThingCommand, onSuccess?: OnSuccess<ThingCommand>, onError?: OnError) =>
    call(thingsConstants.DO_COMMAND, () => handOverCommand(command), onSuccess, onError),
  deleteThing: (uuid: string, onDone?: OnDone<null>) =>
    handOver(thingsConstants.DELETE_THING, () => deleteThing(uuid), onDone),
};

export const rulesThunks = {
  createRule: (rule: Rule, onDone?: OnDone<{ data?: Rule }>) =>
    handOver<{ data?: Rule }>(rulesConstants.CREATE_RULE, () => createRule(rule), onDone),
  deleteRule: (ruleId: string | number, onDone?: OnDone<null>) =>
    handOver(rulesConstants.DELETE_RULE, () => deleteRule(ruleId), onDone),
};

export const qeloWorldThunks = {
  getData: (feedUrl: string, onSuccess?: OnSuccess<ContentDocument>, onError?: OnError) =>
    call(qeloWorldConstants.GET_DATA, () => getQeloWorldData(feedUrl), onSuccess, onError),
};
