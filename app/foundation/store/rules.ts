import type { ThingCommand } from '../thing';
import type { RootAction } from './actions';
import { rulesConstants, SUCCESS } from './actionTypes';

/** When a rule runs, in UTC. */
export type RuleCalendar = {
  minute: string;
  hour: string;
  day: string;
  month: string;
  year: string;
  week_days?: string[];
  frequency?: string;
};

export type Rule = {
  name: string;
  group_id?: string | null;
  is_enabled: boolean;
  calendars: RuleCalendar[];
  commands: ThingCommand[];
  conditions: unknown[];
  /** JSON text whose `type` tells the rules apart. */
  description: string;
  id?: string | number;
};

export type RulesState = { rules: Rule[] };

const initialState: RulesState = { rules: [] };

export function rules(state = initialState, action: RootAction): RulesState {
  switch (action.type) {
    case rulesConstants.SET_RULES:
      return { rules: action.payload };
    case SUCCESS(rulesConstants.CREATE_RULE): {
      const answered = action.payload?.data;
      if (!answered) return state;
      const index = state.rules.findIndex(({ id }) => id === answered.id);
      return { rules: index < 0 ? [...state.rules, answered] : state.rules.with(index, { ...answered }) };
    }
    case rulesConstants.DELETE_RULE_BY_ID:
      return state.rules.length ? { rules: state.rules.filter(({ id }) => id !== action.payload) } : state;
    default:
      return state;
  }
}
