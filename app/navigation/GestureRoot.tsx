import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

/** The view in which a screen's sheets, sliders and swipes receive their touches. */
export function GestureRoot<Props extends object>(Screen: ComponentType<Props>): ComponentType<Props> {
  return function ScreenWithGestures(props: Props) {
    return (
      <View style={styles.root}>
        <Screen {...props} />
      </View>
    );
  };
}

const styles = StyleSheet.create({ root: { flex: 1 } });
