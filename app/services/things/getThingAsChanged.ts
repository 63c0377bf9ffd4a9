import { thingsActions } from '#app/foundation/store/actions';
import { things } from '#app/foundation/store/things';
import { isJSON } from '#app/foundation/text';
import type { ThingCommand } from '#app/foundation/thing';
import { ThingValues } from '#app/foundation/thingValues';
import { getThing } from '#app/services/backend/iot';
import { correctConsents } from '#app/services/crm/correctConsents';
import { loadQueue } from '#app/services/queue/queueStorage';
import { forgetChoice, timeOfChoice } from './choiceTimes';

const choices: Record<string, boolean> = { [ThingValues.Accepted]: true, [ThingValues.Refused]: false };

/** The thing as the user has left it: a change that is still on its way is newer than the backend's answer. */
export async function getThingAsChanged(vendor: string, uuids: string): ReturnType<typeof getThing> {
  const before = await waitingCommands();
  const began = Date.now();
  const [answer, error] = await getThing(vendor, uuids);
  if (!answer?.data) return [answer, error];
  // One that has arrived meanwhile may have come too late for this answer.
  const commands = [...before, ...(await waitingCommands())];
  const isWaiting = (uuid: string, type: string) =>
    commands.some((command) => command.uuid === uuid && command.property_type === type);
  for (const { uuid, properties = [] } of answer.data) {
    for (const { type, data } of properties) {
      if (!isWaiting(uuid, type)) forgetChoice(uuid, type, began);
      // One that was chosen meanwhile is told by whoever has saved it.
      if (type === 'OPT_IN_STATS' && timeOfChoice(uuid, type) === undefined) {
        void correctConsents({ usage_tracker_feature_opt_in: choices[String(data)] });
      }
    }
  }
  const changed = commands.reduce(
    (state, { uuid, property_type, property_data }) =>
      things(state, thingsActions.setProperty(uuid, property_type, property_data)),
    { things: answer.data },
  );
  return [{ ...answer, data: changed.things }, error];
}

async function waitingCommands(): Promise<ThingCommand[]> {
  const bodies = (await loadQueue()).map(({ data }) => (data && isJSON(data) ? JSON.parse(data) : null));
  return bodies.filter((body) => body?.uuid && body.property_type);
}
