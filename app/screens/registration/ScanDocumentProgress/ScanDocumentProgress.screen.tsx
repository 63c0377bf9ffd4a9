/*
 * Polls for the result of a document scan and judges it against the applicant's name, birth date
 * and the legal age. Polling starts whenever the screen appears and stops when it is unmounted. A
 * good verdict finishes the verification, and a bad one forgets the session and opens the failure
 * screen. If the polling fails, a sheet offers a retry that either asks again or begins a new
 * scan.
 */
import { useEffect, useRef, useState } from 'react';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { legalAgeOf } from '#app/screens/onboarding/legalAge';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { type DocumentScanResult, getYotiSessionResult } from '#app/services/backend/ageVerification';
import { HttpFailure } from '#app/services/http/sendRequest';
import { useNavigationAppear } from '#platform/navigation';
import {
  AgeVerificationErrorOverlay,
  type AgeVerificationErrorOverlayHandle,
} from '../verification/AgeVerificationErrorOverlay';
import { type Applicant, judgeDocument } from '../verification/judgeDocument';
import { createResultPolling } from '../verification/resultPolling';
import { useMoves } from '../verification/useMoves';
import { useVerified } from '../verification/useVerified';
import { VerificationWait } from '../verification/VerificationWait';

/** The customer who is signed in, or else the person who is signing up. */
async function readApplicant(): Promise<Applicant> {
  // Both a token and a user are needed to count as signed in; otherwise the registration data is
  // used.
  const [session] = await getUser();
  if (session?.token && session.user) {
    const { lastName, dateOfBirth, dob } = session.user;
    // The user may carry the birth date under either name, and dateOfBirth wins when both are
    // there.
    return { lastName, dateOfBirth: dateOfBirth ?? dob };
  }
  const { lastName, dob } = AgeVerificationHolder.getRegistrationData();
  return { lastName, dateOfBirth: dob };
}

const logFailure = (error: string | undefined) =>
  new AnalyticsHelper().logCustomEvent(Events.DOCSCAN_FAILURE, {
    error,
    attempts_left: AgeVerificationHolder.getNumberOfAttemptsForIDVerification(),
  });

/** Waits for what the verification service makes of the document, across restarts of the app. */
export function ScanDocumentProgress({ componentId, aemData, tenant }: ScreenProps) {
  const errorSheet = useRef<AgeVerificationErrorOverlayHandle>(null);
  // A ref, because the handlers given to the polling belong to the first render and would not see
  // later state.
  const isScanLost = useRef(false);
  const { move, push } = useMoves(componentId);
  const { isVerified, finish } = useVerified(componentId, 'ID_VERIFICATION');
  useBackKey(componentId, () => true);

  const judge = async (result: DocumentScanResult) => {
    // Counts every judged result, good or bad, and does so before the verdict, so the number
    // logged for a failure includes this attempt. Failed requests do not pass here and are not
    // counted.
    AgeVerificationHolder.increaseNumberOfAttemptsForIDVerification();
    const verdict = judgeDocument(result, await readApplicant(), Number(legalAgeOf(tenant)));
    if (verdict.isVerified) {
      new AnalyticsHelper().logCustomEvent(Events.DOCSCAN_SUCCESS);
      await finish();
      return;
    }
    // Without this, the next visit would find the refused session and poll for it again.
    await setAppConfig({ sessionId: null });
    logFailure(verdict.error);
    push(Screens.AgeVerificationFailure, { action: 'FAILURE', previousScreen: Screens.ScanDocument });
  };

  const explainFailure = (error: unknown) => {
    // A 404 alone marks the scan as lost. After a 500 or a broken connection the session is kept,
    // and retry polls for the same result.
    isScanLost.current = error instanceof HttpFailure && error.response?.status === 404;
    logFailure('YOTI_REJECTION');
    errorSheet.current?.show();
  };

  // Created once, so that start and stop act on the same polling through all renders.
  const [polling] = useState(() =>
    createResultPolling(
      { getAppConfig, getYotiSessionResult },
      { onResult: judge, onFailure: explainFailure },
    ),
  );
  useNavigationAppear(componentId, { onAppear: polling.start });
  useEffect(() => polling.stop, [polling]);

  const retry = () =>
    move(async () => {
      errorSheet.current?.hide();
      if (!isScanLost.current) {
        polling.start();
        return;
      }
      // Nobody knows this scan any more, so only a new one leads on.
      await setAppConfig({ sessionId: null });
      // The stored id is cleared first, so the new scan does not begin with the lost session still
      // in the config.
      push(Screens.ScanDocument);
    });

  return (
    <VerificationWait aemData={aemData} verified={isVerified} withInstructions>
      <AgeVerificationErrorOverlay ref={errorSheet} aemData={aemData} onRetry={retry} />
    </VerificationWait>
  );
}
