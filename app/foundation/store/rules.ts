/*
 * Holds the rules, set as a whole or changed one at a time by the answer to a creation or by a
 * deletion.
 */
import type { RootAction } from './actions';
import { rulesConstants, SUCCESS } from './actionTypes';
import type { Rule } from './records';

type RulesState = { rules: Rule[] };

const initialState: RulesState = { rules: [] };

export function rules(state = initialState, action: RootAction): RulesState {
  switch (action.type) {
    case rulesConstants.SET_RULES:
      return { rules: action.payload };
    case SUCCESS(rulesConstants.CREATE_RULE): {
      const answered = action.payload?.data;
      // An answer without data leaves the rules as they are.
      if (!answered) return state;
      const index = state.rules.findIndex(({ id }) => id === answered.id);
      // A known id is replaced in its place, so the order stays; an unknown one goes to the end.
      return { rules: index < 0 ? [...state.rules, answered] : state.rules.with(index, { ...answered }) };
    }
    case rulesConstants.DELETE_RULE_BY_ID:
      return state.rules.length ? { rules: state.rules.filter(({ id }) => id !== action.payload) } : state;
    default:
      return state;
  }
}
