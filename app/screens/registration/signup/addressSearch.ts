import type { AddressAnswer, AddressItem } from '#app/services/backend/addresses';

type AddressChoice = { address: string; addressObject: AddressItem | null };

export type AddressState = AddressChoice & {
  /** Null once an address was chosen. */
  results: readonly AddressItem[] | null;
  searching: boolean;
  /** The service has no address like the one that was typed. */
  isUnknown: boolean;
};

export const stateOf = (choice: AddressChoice): AddressState => ({
  ...choice,
  results: [],
  searching: false,
  isUnknown: false,
});

type Surroundings = {
  country: string;
  doSearchAddress(text: string, country: string, limit: number, container?: string): Promise<AddressAnswer>;
  getAddressDetails(id: string): Promise<AddressAnswer>;
  /** Called before each question to the service. */
  report(): void;
  showFailure(): void;
  onState(state: AddressState): void;
};

const MOST_RESULTS = 8;

const lineOf = ({ Text, Description }: AddressItem) => `${Text ?? ''} ${Description ?? ''}`;

/** A street stands for its houses: choosing it lists them. */
const isGroup = ({ Next, Type }: AddressItem) =>
  Next === 'Find' || (Type !== undefined && Type !== 'Address');

/** Finds an address while it is typed. Only a chosen one counts, and only the newest question is answered. */
export function createAddressSearch(known: AddressChoice, surroundings: Surroundings) {
  const { country, doSearchAddress, getAddressDetails, report, showFailure, onState } = surroundings;
  let state = stateOf(known);
  let turn = 0;
  let hasTyped = false;

  const change = (part: Partial<AddressState>) => {
    state = { ...state, ...part };
    onState(state);
  };

  /** Null when something newer has been asked for meanwhile. A failure leaves what was there before. */
  async function ask(question: () => Promise<AddressAnswer>, during: Partial<AddressState> = {}) {
    turn += 1;
    const ownTurn = turn;
    const { results } = state;
    change({ ...during, searching: true });
    const items = await question().then(
      ({ Items }) => Items ?? [],
      () => null,
    );
    if (ownTurn !== turn) return null;
    change({ searching: false, ...(items ? {} : { results }) });
    if (!items) showFailure();
    return items;
  }

  async function list(text: string, container?: string) {
    const results = await ask(() => {
      report();
      return doSearchAddress(text, country, MOST_RESULTS, container);
    });
    if (results) change({ results, isUnknown: results.length === 0 });
  }

  return {
    /** Whatever was chosen no longer stands in the field. */
    type() {
      turn += 1;
      hasTyped = true;
      change({ address: '', addressObject: null, searching: false, isUnknown: false });
    },
    async search(text: string) {
      // A pause in the typing may end after something was chosen.
      if (!hasTyped) return;
      if (text.trim()) await list(text);
      else change({ results: [] });
    },
    /** Completes with the line of the chosen address, or null when there is none yet. */
    async choose(item: AddressItem): Promise<string | null> {
      hasTyped = false;
      if (isGroup(item)) {
        await list(item.Text ?? '', item.Id);
        return null;
      }
      const { results } = state;
      const details = await ask(() => getAddressDetails(item.Id), { results: null });
      if (!details) return null;
      const [addressObject] = details;
      if (!addressObject) {
        change({ results });
        showFailure();
        return null;
      }
      const address = lineOf(item);
      change({ address, addressObject });
      return address;
    },
  };
}
