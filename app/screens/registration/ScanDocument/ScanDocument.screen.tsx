/*
 * Starts a document scan as soon as it is opened and leads on according to its outcome. An attempt
 * is claimed first, then a session is created and the scanner is started with its id and token. A
 * finished scan stores the session id and moves to the progress screen, which asks for the result.
 * Technical errors show a sheet with a retry; a refusal goes to the failure screen.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '#app/design/chrome/Header';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { setAppConfig } from '#app/foundation/appConfig';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { useLifetime } from '#app/navigation/useLifetime';
import { createYotiSession } from '#app/services/backend/ageVerification';
import { GIVEN_UP, RNYotiDocScan } from '#platform/documentScanner';
import {
  AgeVerificationErrorOverlay,
  type AgeVerificationErrorOverlayHandle,
} from '../verification/AgeVerificationErrorOverlay';
import { beginDocumentAttempt } from '../verification/documentAttempts';
import { looks } from '../verification/looks';
import { ScanDrawing } from '../verification/ScanDrawing';
import { useMoves } from '../verification/useMoves';

/** Opens the scanner of the verification service for a new session. */
export function ScanDocument({ componentId, aemData }: ScreenProps) {
  const errorSheet = useRef<AgeVerificationErrorOverlayHandle>(null);
  const { move, push } = useMoves(componentId);
  const lifetime = useLifetime();
  // The back key is answered without leaving.
  useBackKey(componentId, () => true);

  const awaitResult = async (sessionId: string) => {
    // The id has to be stored before the push, because the next screen reads it from the app
    // config.
    const [, error] = await setAppConfig({ sessionId });
    // Checked after each wait, so that an aborted screen neither pushes nor shows anything.
    if (lifetime.aborted) return;
    if (error) errorSheet.current?.show();
    else push(Screens.ScanDocumentProgress);
  };

  const showRefusal = () =>
    push(Screens.AgeVerificationFailure, { action: 'FAILURE', previousScreen: Screens.ScanDocument });

  const explainFailure = (code: number) => {
    if (lifetime.aborted) return;
    // Giving up ends like a refusal; any other code goes to the error sheet, which offers a retry.
    if (code === GIVEN_UP) showRefusal();
    else errorSheet.current?.show(code);
  };

  const scan = async () => {
    // When no further attempt is granted, no session is requested at all.
    if (!beginDocumentAttempt()) return showRefusal();
    const [session] = await createYotiSession();
    if (lifetime.aborted) return;
    // A failed request leaves no session; the empty object then makes both fields undefined, and
    // the error sheet opens.
    const { session_id, token } = session ?? {};
    if (session_id && token) {
      RNYotiDocScan.startSession(session_id, token, () => void awaitResult(session_id), explainFailure);
    } else errorSheet.current?.show();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: one session for each time that the screen is opened.
  useEffect(() => void scan(), []);

  // Pushes this same screen anew, which runs the effect again and so claims another attempt and
  // another session.
  const retry = () =>
    move(() => {
      errorSheet.current?.hide();
      push(Screens.ScanDocument);
    });

  return (
    <View style={[looks.screen, { backgroundColor: colors.xoltBlack }]}>
      <Header />
      <View style={styles.middle}>
        <ScanDrawing size={ScaledValue(297)}>
          <QORIcon name="camera" size={ScaledValue(60)} color={colors.white} />
        </ScanDrawing>
      </View>
      <AgeVerificationErrorOverlay ref={errorSheet} aemData={aemData} onRetry={retry} />
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
