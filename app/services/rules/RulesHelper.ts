/*
 * Turns feature tips and order reminders into rules at the backend, and removes them again. Work
 * starts in onReady, which loads the session, the customer's uuid and the date from which tips are
 * counted; scheduling and removal by type throw until that has succeeded. New and changed rules
 * pass through create and removals through delete, both of which wrap a thunk's callback in a
 * promise. Earlier rules of a type are looked up in the shared store and not at the backend, so
 * they are found only if getAll or another dispatch has put them there.
 */
import moment from 'moment';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { rulesActions } from '#app/foundation/store/actions';
import type { Rule } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser, type UserSession } from '#app/foundation/userSession';
import { getRules } from '#app/services/backend/iot';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { getThings } from '#app/services/things/thingsIndex';
import { rulesThunks } from '#app/services/thunks';
import { ORDER_REMINDER, suggestionTips } from './suggestionTips';

export type OrderReminder = {
  frequency?: { value?: string | null } | null;
  time: moment.MomentInput;
  ruleId?: Rule['id'];
};

/** Schedules and removes the backend's rules of the user: made ready by `onReady`, used within its callback. */
export class RulesHelper {
  /**
   * Set last in _init, so true means that the uuid and the date below are filled.
   */
  private initialized = false;
  private user: UserSession | null = null;
  private customerUUID = '';
  private everLoggedCreatedAt = '';

  /**
   * Errors of the callback reach the caller as well, but its result is dropped.
   */
  async onReady(callback: (helper: RulesHelper) => unknown): Promise<void> {
    const [, error] = await this._init();
    if (error) throw error;
    await callback(this);
  }

  /**
   * The fields are assigned only after the last check has passed, so a failure leaves the helper
   * as it was.
   */
  async _init(): Promise<ResultPair<RulesHelper>> {
    const [user, userError] = await getUser();
    if (userError) return fail(userError);
    const [things, thingsError] = await getThings();
    if (thingsError) return fail(thingsError);
    const customerUUID = things?.uuids?.find(({ vendor }) => vendor === 'CUSTOMER')?.uuids?.[0];
    if (!customerUUID) return fail(new Error('Invalid customerUUID!'));
    const everLogged = user?.user?.userExtra?.find(({ key }) => key === 'DOZIZU_EVER_LOGGED');
    if (!everLogged?.createdAt) return fail(new Error('Invalid createdAt field!'));
    this.user = user;
    this.customerUUID = customerUUID;
    this.everLoggedCreatedAt = everLogged.createdAt;
    this.initialized = true;
    return ok(this);
  }

  /**
   * An answer without data empties the store's list, while a failed request throws before the
   * store is touched.
   */
  async getAll(): Promise<Rule[]> {
    const [answer, error] = await getRules();
    if (error) throw error;
    const rules = answer?.data ?? [];
    store.dispatch(rulesActions.setRules(rules));
    return rules;
  }

  /** Completes with the saved rule, or with nothing when the request only waits in the queue. */
  create(partial: Partial<Rule> & Pick<Rule, 'description'>): Promise<Rule | undefined> {
    // The given values are spread last and win over the defaults. An id among them makes this a
    // change of that rule and not a new one.
    const rule: Rule = {
      name: `Rule_${Date.now()}`,
      group_id: this.user?.groupId,
      is_enabled: true,
      calendars: [],
      commands: [],
      conditions: [],
      ...partial,
    };
    // Nothing here rejects: the promise settles when the thunk calls back.
    return new Promise((resolve) => {
      store.dispatch(rulesThunks.createRule(rule, (answer) => resolve(answer?.data ?? undefined)));
    });
  }

  async createFeatureNotification(feature: string): Promise<Rule | undefined> {
    const refusal = (reason: string) => new Error(`[RulesHelper][createFeatureNotification()] ${reason}`);
    if (!this.initialized) throw refusal(NOT_READY);
    const [used] = await new ThingsHelper('CUSTOMER').getProperties([
      { name: feature, cast: ThingsHelper.CAST_NONE },
    ]);
    if (used === ThingValues.Accepted)
      throw refusal(`skipping since feature ${feature} has already been used`);
    const tip = suggestionTips[feature];
    // The market's hours win even when they are 0, which switches the tip off: 0 against a default
    // of 24 gives 0 and is refused below. Without a market value the 24 applies. A feature without
    // a tip also comes to 0.
    const marketHours = tip?.tenantTrigger && CurrentTenantHolder.get()?.triggers?.[tip.tenantTrigger];
    const hours = Number(marketHours ?? tip?.hours ?? 0);
    if (!hours) throw refusal('invalid triggerDays!');
    if (!tip) throw refusal('invalid commandData!');
    const trigger = moment.utc(this.everLoggedCreatedAt).add(hours, 'hours');
    // Without an argument the comparison is with the present moment.
    if (!trigger.isAfter()) throw refusal('triggerDate is in the past, no need to create the rule!');
    // The id of a stored rule of this type is passed on, so that the tip moves and no second one
    // is added.
    const [existing] = rulesOfType(tip.type);
    return this.create({
      description: JSON.stringify({ type: tip.type }),
      calendars: [tipCalendar(trigger)],
      commands: [this.tipCommand(tip.type)],
      ...(existing?.id && { id: existing.id }),
    });
  }

  async setOrderReminderRule({ frequency, time, ruleId }: OrderReminder): Promise<Rule | undefined> {
    if (!this.initialized) throw new Error(`[RulesHelper][createOrderReminderRule()] ${NOT_READY}`);
    const type = suggestionTips[ORDER_REMINDER]?.type ?? '';
    const interval = frequency?.value || 'none';
    // The calendar is written in UTC, whereas the description keeps the local time, with am or pm
    // in English whatever the app's language. A daily reminder has 1D in the description but none
    // in the calendar, whose day is already a wildcard.
    const utc = moment(time).utc();
    return this.create({
      description: JSON.stringify({
        type,
        frequency: interval,
        time: moment(time).locale('en').format('hh:mm a'),
      }),
      calendars: [
        {
          minute: utc.format('mm'),
          hour: utc.format('HH'),
          day: '*',
          month: '*',
          year: '*',
          frequency: interval === '1D' ? 'none' : interval,
        },
      ],
      commands: [this.tipCommand(type)],
      ...(ruleId && { id: ruleId }),
    });
  }

  /** True only when the backend has confirmed; the local rule is gone in any case. */
  delete(ruleId: NonNullable<Rule['id']>): Promise<boolean> {
    return new Promise((resolve) => {
      // The local rule goes first, so code awaiting the result no longer finds it in the store,
      // even when the result is false.
      const onDone = (answer: { result?: { code?: number } } | null | undefined) => {
        store.dispatch(rulesActions.deleteRuleById(ruleId));
        resolve(answer?.result?.code === 0);
      };
      store.dispatch(rulesThunks.deleteRule(ruleId, onDone));
    });
  }

  /**
   * Null means that the store held no rules at all; an empty array means that none with an id had
   * this type.
   */
  async deleteRulesByType(feature: string): Promise<boolean[] | null> {
    const refusal = (reason: string) => new Error(`[RulesHelper][deleteRulesByType()] ${reason}`);
    if (!this.initialized) throw refusal(NOT_READY);
    const tip = suggestionTips[feature];
    if (!tip) throw refusal('invalid commandData!');
    if (store.getState().rules.rules.length === 0) return null;
    return Promise.all(rulesOfType(tip.type).flatMap(({ id }) => (id ? [this.delete(id)] : [])));
  }

  private tipCommand(property_data: string): Rule['commands'][number] {
    return { vendor: 'CUSTOMER', uuid: this.customerUUID, property_type: 'SEND_TIP', property_data };
  }
}

const NOT_READY = 'an error occurred! did you forget to call onReady?';

/** The backend looks at its rules every five minutes, so the time moves up to the next such minute. */
function tipCalendar(trigger: moment.Moment): Rule['calendars'][number] {
  // Works on a copy, because add changes a moment in place. Minute 58 gives 5 - 3 = 2 and rolls
  // over to the next hour, or day if need be. Minute 0 gives 5, which the outer remainder turns
  // into 0, so a full step stays put. Seconds are dropped by the formats below.
  const time = trigger.clone().add((5 - (trigger.minute() % 5)) % 5, 'minutes');
  return {
    minute: time.format('mm'),
    hour: time.format('HH'),
    day: time.format('DD'),
    month: time.format('MM'),
    year: time.format('YYYY'),
    week_days: ['*'],
  };
}

function rulesOfType(type: string): Rule[] {
  return store.getState().rules.rules.filter((rule) => typeOf(rule) === type);
}

/**
 * Descriptions that are missing or not JSON give undefined, which equals no tip's type, so such
 * rules are passed over.
 */
function typeOf({ description }: Rule): unknown {
  try {
    return JSON.parse(description ?? '')?.type;
  } catch {
    return undefined;
  }
}
