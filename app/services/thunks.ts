import type { ContentDocument } from '#app/foundation/contentTypes';
import type { ResultPair } from '#app/foundation/resultPair';
import type { RootAction } from '#app/foundation/store/actions';
import {
  FAILURE,
  qeloWorldConstants,
  REQUEST,
  rulesConstants,
  SUCCESS,
  thingsConstants,
} from '#app/foundation/store/actionTypes';
import type { Rule } from '#app/foundation/store/rules';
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
  getThing,
  type ThingCode,
} from '#app/services/backend/iot';

type ThingsAnswer = { data?: Thing[] };
type OnSuccess<Answer> = (answer: Answer | null) => void;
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
    const [payload, error] = await request();
    if (error) {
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

export const thingsThunks = {
  createThing: (
    vendor: string,
    group_id: string | null | undefined,
    codes: ThingCode[],
    onSuccess?: OnSuccess<ThingsAnswer>,
    onError?: OnError,
  ) => call(thingsConstants.CREATE_THING, () => createThing(vendor, group_id, codes), onSuccess, onError),
  getThing: (vendor: string, uuids: string, onSuccess?: OnSuccess<ThingsAnswer>, onError?: OnError) =>
    call(thingsConstants.GET_THING, () => getThing(vendor, uuids), onSuccess, onError),
  factoryReset: (vendor: string, uuids: string, onSuccess?: OnSuccess<ThingsAnswer>, onError?: OnError) =>
    call(thingsConstants.FACTORY_RESET, () => factoryReset(vendor, uuids), onSuccess, onError),
  doCommand: (command: ThingCommand, onSuccess?: OnSuccess<null>, onError?: OnError) =>
    call(thingsConstants.DO_COMMAND, () => doCommandEnqueued(command), onSuccess, onError),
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
    call(qeloWorldConstants.GET_DATA, () => getQeloWorldData<ContentDocument>(feedUrl), onSuccess, onError),
};
