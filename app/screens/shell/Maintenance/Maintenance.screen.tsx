/*
 * Shows the maintenance web page with a button that asks the backend whether it is back. A
 * positive answer hands over to uncoverAfterMaintenance; otherwise the page is loaded anew and the
 * button is freed for another try.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { useBackKey } from '#app/navigation/useBackKey';
import { checkAppVersion } from '#app/services/backend/tenants';
import { uncoverAfterMaintenance } from '#app/services/http/maintenance';
import { HttpFailure } from '#app/services/http/sendRequest';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { WebPage } from '../WebView/WebPage';

type MaintenanceProps = { componentId: string; url: string };

/**
 * Being back means that the backend answers, not that it agrees. No error or a 500 gives true; a
 * 503, or an HttpFailure without a response, gives false.
 */
async function isBackendBack(): Promise<boolean> {
  const [, error] = await checkAppVersion();
  // Any other failure is a refusal in an answer of its own.
  if (!(error instanceof HttpFailure)) return true;
  return error.response !== undefined && error.response.status !== 503;
}

/** Covers the app while the backend is being maintained, and then leaves everybody where they were. */
export function Maintenance({ componentId, url }: MaintenanceProps) {
  const [isAsking, setIsAsking] = useState(false);
  // Serves as the key of WebPage, so each increase mounts a new page and fetches the address
  // again.
  const [tries, setTries] = useState(0);

  useNavigationAppear(componentId, { onAppear: splash.hide });
  // The handler answers true and closes nothing, so the cover stays.
  useBackKey(componentId, () => true);

  const tryAgain = async () => {
    setIsAsking(true);
    // Returns before the loading state is cleared, so the button stays busy while the cover is
    // being taken away.
    if (await isBackendBack()) return uncoverAfterMaintenance();
    // Its text may have changed.
    setTries(tries + 1);
    setIsAsking(false);
  };

  return (
    <View style={styles.screen}>
      <WebPage key={tries} url={url} />
      <View style={styles.button}>
        <QeloButton buttonType={QeloButtonTypes.Secondary} loading={isAsking} onPress={tryAgain}>
          {inUserLanguage('Try again')}
        </QeloButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  button: { padding: ScaledValue(28) },
});
