/*
 * Puts a screen inside the Redux store and holds its content back until the persisted state is
 * restored. The gate stands around the screen itself, so the screen's first render already reads
 * the restored state.
 */
import { type ComponentType, type PropsWithChildren, useEffect, useState } from 'react';
import { SafeAreaView, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { persistor, store } from '#app/foundation/store/store';

function RestoreGate({ children }: PropsWithChildren) {
  const [isRestored, setIsRestored] = useState(persistor.isRestored);
  useEffect(() => {
    let isShown = true;
    // The restore may finish after the screen has gone; the flag then keeps the late answer from
    // setting state.
    void persistor.whenRestored().then(() => isShown && setIsRestored(true));
    return () => {
      isShown = false;
    };
  }, []);
  return isRestored ? children : null;
}

/** Gives a screen the store, and shows it only once the state of the last run is back. */
export function StoreProvider<Props extends object>(Screen: ComponentType<Props>): ComponentType<Props> {
  return function ScreenWithStore(props: Props) {
    return (
      <SafeAreaView style={styles.screen}>
        <Provider store={store}>
          <RestoreGate>
            <Screen {...props} />
          </RestoreGate>
        </Provider>
      </SafeAreaView>
    );
  };
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
