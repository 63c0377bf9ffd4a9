/*
 * Shows a web page as a tab under the home header, with a health warning above it for the Canadian
 * tenant only.
 */
import { StyleSheet, View } from 'react-native';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { HealthWarning } from '#app/design/chrome/HealthBands';
import { isCountry } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { WebPage } from '#app/screens/shell/WebView/WebPage';

/**
 * The header gets no action for its left side, and the page gets the url as it came, even when
 * undefined.
 */
export const StoreLocatorTab = ({ tenant, title, url }: ScreenProps & { title?: string; url?: string }) => (
  <View style={styles.tab}>
    {isCountry('CA', tenant) && <HealthWarning />}
    <HeaderHome tenant={tenant} headerProps={{ title, onPressLeft: undefined }} />
    <WebPage url={url} title={title} />
  </View>
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
