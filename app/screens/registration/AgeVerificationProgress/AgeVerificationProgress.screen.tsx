/*
 * Sends the captured picture for an age estimate as soon as the screen mounts, and shows a waiting
 * view meanwhile. An answer with an age is counted as an attempt, judged by judgeFace and turned
 * into the next screen or into finish. Without an age the error sheet opens, and its retry leads
 * back to the intro.
 */
import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { type AgeEstimation, ageGuess } from '#app/services/backend/ageVerification';
import {
  AgeVerificationErrorOverlay,
  type AgeVerificationErrorOverlayHandle,
} from '../verification/AgeVerificationErrorOverlay';
import { judgeFace } from '../verification/judgeFace';
import { useMoves } from '../verification/useMoves';
import { useVerified } from '../verification/useVerified';
import { VerificationWait } from '../verification/VerificationWait';

/**
 * While one of these is the current screen, the hardware back key is swallowed.
 */
const dependsOnBack: readonly (string | undefined)[] = [
  Screens.AgeVerificationProgress,
  // It may lie right above this one, and the way back would end here.
  Screens.CreateAccount_TermsAndConditions,
];

/** Lets the age be estimated from the picture, and goes on by the answer. */
export function AgeVerificationProgress(props: ScreenProps & { image: string }) {
  const { componentId, aemData, tenant, image } = props;
  const errorSheet = useRef<AgeVerificationErrorOverlayHandle>(null);
  const { move, push } = useMoves(componentId);
  const { isVerified, finish } = useVerified(componentId, 'AGE_ESTIMATION');
  const lifetime = useLifetime();

  // The listener lives as long as this screen is mounted, even with others above it, hence the
  // look at the current screen. Elsewhere it returns false and leaves the press to other handlers.
  useEffect(() => {
    const listening = BackHandler.addEventListener('hardwareBackPress', () =>
      dependsOnBack.includes(CurrentScreenHolder.get()?.componentName),
    );
    return () => listening.remove();
  }, []);

  // The attempt is counted before the verdict, so a verified face uses one up too. Answers without
  // an age don't get here and cost nothing.
  const goOn = (answer: AgeEstimation) => {
    AgeVerificationHolder.increaseNumberOfAttemptsForFaceCapture();
    const analytics = new AnalyticsHelper();
    const { verdict, reason } = judgeFace(answer, tenant);
    if (verdict === 'verified') {
      analytics.logCustomEvent('yoti_face_scan_success');
      analytics.logFirebaseEventScreenView('yoti_face_scan_success');
      void finish();
      return;
    }
    analytics.logCustomEvent('yoti_face_scan_problem', { reason });
    const { shouldUserPerformVerificationDuringSignUp, verificationTooCloseScreen } =
      AgeVerificationHolder.get();
    // The order matters: a fake goes to its own screen even during sign-up. There, any other
    // unverified verdict leads to verificationTooCloseScreen, so UNDERAGE is reached outside
    // sign-up alone.
    if (verdict === 'fake') push(Screens.AgeVerificationSpoofingFailure);
    else if (verdict === 'tooClose' || shouldUserPerformVerificationDuringSignUp) {
      push(verificationTooCloseScreen);
    } else push(Screens.AgeVerificationFailure, { action: 'UNDERAGE' });
  };

  const estimate = async () => {
    const [answer, error] = await ageGuess(image.replaceAll('\n', ''));
    // An answer that arrives after the lifetime has ended is dropped: no attempt is counted and no
    // screen is pushed.
    if (lifetime.aborted) return;
    // An age of 0 is falsy and is treated like a missing one.
    if (answer?.age) {
      goOn(answer);
      return;
    }
    // Logged here only when the call brought no error but also no age.
    if (!error) {
      new AnalyticsHelper().logCustomEvent('yoti_face_scan_failure', { error: answer?.error_code ?? '' });
    }
    errorSheet.current?.show(answer?.error_code);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: one picture is sent once.
  useEffect(() => void estimate(), []);

  // The picture isn't sent again: the estimate runs once per mount, so another try starts from the
  // intro with a new capture.
  const retry = () =>
    move(() => {
      errorSheet.current?.hide();
      push(AgeVerificationHolder.get().verificationIntroScreen);
    });

  return (
    <VerificationWait aemData={aemData} verified={isVerified}>
      <AgeVerificationErrorOverlay ref={errorSheet} aemData={aemData} onRetry={retry} />
    </VerificationWait>
  );
}
