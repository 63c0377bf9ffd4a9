import { useEffect } from 'react';
import { Text } from 'react-native';
import { colors } from '#app/design/tokens';
import { splash } from '#platform/splash';

const WORD = 'test';

/** Holds the place of its screen id; nothing leads here. */
export function Test() {
  useEffect(splash.hide, []);
  return <Text style={{ color: colors.white }}>{WORD}</Text>;
}
