/*
 * Builds a placeholder page for a screen key, with a heading, the key as readable text and a back
 * button. A key such as SOME_SCREEN is shown as SOME SCREEN. The button first offers the press to
 * the back key's handling and opens the landing screen if that returns nothing truthy. The splash
 * is hidden once the page has its layout, so it also works as the first screen.
 */
import { StyleSheet, Text, View } from 'react-native';
import { QeloButton, RectView } from '#app/design/catalogue';
import { colors, fontFamilies } from '#app/design/tokens';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { type ScreenKey, Screens } from '#app/foundation/screens';
import { StoreProvider } from '#app/navigation/StoreProvider';
import { backKey } from '#platform/backKey';
import { splash } from '#platform/splash';

/** A first screen has nothing behind it. */
const goBack = () => backKey.press() || pushRootScreen(Screens.Landing);

/** Stands for a screen that the app does not have yet. */
export const screenToCome = (key: ScreenKey) =>
  StoreProvider(() => (
    <RectView>
      <View style={styles.page} onLayout={splash.hide}>
        <Text role="heading" style={styles.title}>
          Not built yet
        </Text>
        <Text style={styles.text}>{key.replaceAll('_', ' ')}</Text>
        <QeloButton onPress={goBack}>Back</QeloButton>
      </View>
    </RectView>
  ));

/**
 * Declared below its use, which works because the styles are read only when the page renders,
 * after the module has loaded.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 28, rowGap: 12 },
  title: { fontFamily: fontFamilies.MontserratBold, fontSize: 22, textAlign: 'center', color: colors.white },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 15,
    marginBottom: 24,
    textAlign: 'center',
    color: colors.white,
  },
});
