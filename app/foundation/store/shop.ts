/** Slices of the shop. Nothing changes them yet, but stored states hold them. */
type BasketState = { loading: boolean; items: null };

type ProductsState = {
  flavours: null;
  flavourProfiles: never[];
  nicotineStrengths: never[];
  devices: null;
  accessories: null;
  lastUpdateTs: null;
};

const initialBasket: BasketState = { loading: false, items: null };

const initialProducts: ProductsState = {
  flavours: null,
  flavourProfiles: [],
  nicotineStrengths: [],
  devices: null,
  accessories: null,
  lastUpdateTs: null,
};

export const basket = (state = initialBasket) => state;
export const products = (state = initialProducts) => state;
