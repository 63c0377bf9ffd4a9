/*
 * Shows two countries as buttons with React, Redux and react-native-web, as the yardstick against
 * which firstScreen.ts times the app. A press stores the chosen name, and the list redraws with
 * that name in bold. One row must keep the text Deutschland and a button role, since the timing
 * waits until it finds that row.
 */
import { configureStore, createSlice } from '@reduxjs/toolkit';
import { createRoot } from 'react-dom/client';
import { Pressable, Text, View } from 'react-native-web';
import { Provider, useDispatch, useSelector } from 'react-redux';

const { reducer, actions } = createSlice({
  name: 'countries',
  initialState: { names: ['Deutschland', 'United Kingdom'], chosen: '' },
  reducers: {
    choose(state, { payload }: { payload: string }) {
      state.chosen = payload;
    },
  },
});

const store = configureStore({ reducer });
type State = ReturnType<typeof store.getState>;

function Countries() {
  const { names, chosen } = useSelector((state: State) => state);
  const dispatch = useDispatch();
  return (
    <View>
      {names.map((name) => (
        <Pressable key={name} role="button" onPress={() => dispatch(actions.choose(name))}>
          <Text style={{ fontWeight: name === chosen ? '700' : '400' }}>{name}</Text>
        </Pressable>
      ))}
    </View>
  );
}

createRoot(document.getElementById('root') as HTMLElement).render(
  <Provider store={store}>
    <Countries />
  </Provider>,
);
