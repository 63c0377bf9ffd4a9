/*
 * Runs the camera, tells the customer what to change, and passes the first good picture to the
 * progress screen. The camera reports failed analyses one after another; their cause selects both
 * the text and the colour of the frame. A usable image stops the camera and moves on, while a
 * camera that cannot be accessed leads to the failure screen.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { colors, ScaledValue } from '#app/design/tokens';
import { Screens } from '#app/foundation/screens';
import { throttle } from '#app/foundation/throttle';
import type { ScreenProps } from '#app/navigation/screenProps';
import { type FaceCaptureHandle, FaceCaptureView, IMAGE_QUALITY_MEDIUM } from '#platform/faceCapture';
import { ClosingMark } from '../verification/ClosingMark';
import { looks } from '../verification/looks';
import { useMoves } from '../verification/useMoves';
import { aemLabels } from './aemLabels';
import { FaceFrame } from './FaceFrame';

const STATUS_MS = 1000;
const ALMOST_THERE = 'FaceCaptureAnalysisErrorFaceNotStable';
const GOOD = '#1b9f4a';
const CENTER = [0.5, 0.5] as const;

/** Takes a picture of the face, and says what still keeps it from being a good one. */
export function FaceCapture({ componentId, aemData }: ScreenProps) {
  const [cause, setCause] = useState('');
  // Made once in the state initializer, because a new throttle for each render would forget when
  // it last let a text through.
  const [slowly] = useState(() => throttle(setCause, STATUS_MS));
  const camera = useRef<FaceCaptureHandle>(null);
  const isPictureTaken = useRef(false);
  const { push } = useMoves(componentId);

  useEffect(() => {
    // Waits one timer turn before starting. If the screen is gone by then, the cleanup has
    // cancelled the timer and the camera is not started.
    const timer = setTimeout(() => {
      camera.current?.startCamera();
      camera.current?.startAnalyzing();
    });
    return () => {
      clearTimeout(timer);
      slowly.stop();
    };
  }, [slowly]);

  // A null result is skipped and the analysis goes on. Images may still arrive after the stop, so
  // the ref lets just the first one push a screen.
  const handOn = (result: { croppedImage: string } | null) => {
    if (!result) return;
    camera.current?.stopAnalyzing();
    camera.current?.stopCamera();
    if (isPictureTaken.current) return;
    isPictureTaken.current = true;
    push(Screens.AgeVerificationProgress, { image: result.croppedImage });
  };

  const explainFailure = (state: string) => {
    // Other states are ignored here and leave the screen as it is.
    if (state !== 'FaceCaptureStateErrorCameraNotAccessible') return;
    push(Screens.AgeVerificationFailure, { action: 'CONSENT' });
  };

  // A cause without an entry in aemLabels gives no text, and then no bubble is drawn. The cause
  // for an unsteady face bypasses the throttle above, so the frame turns green without delay.
  const label = aemLabels[cause];
  const status = label ? getAemRawTextLabel(aemData[label]) : '';

  return (
    <View style={[looks.screen, styles.dark]}>
      <FaceCaptureView
        ref={camera}
        imageQuality={IMAGE_QUALITY_MEDIUM}
        requiredStableFrames={3}
        faceCenter={CENTER}
        style={StyleSheet.absoluteFill}
        onFaceCaptureAnalyzedImage={handOn}
        onFaceCaptureImageAnalysisFailed={(failure) =>
          failure.cause === ALMOST_THERE ? setCause(failure.cause) : slowly.set(failure.cause)
        }
        onFaceCaptureStateFailed={explainFailure}
      />
      <FaceFrame color={cause === ALMOST_THERE ? GOOD : colors.white} />
      <Header transparentBackground />
      <View aria-live="polite" style={styles.status}>
        {status ? <Text style={[looks.body, styles.words]}>{status}</Text> : null}
      </View>
      <ClosingMark />
    </View>
  );
}

const styles = StyleSheet.create({
  dark: { backgroundColor: colors.xoltBlack },
  status: { flex: 1, alignItems: 'center', paddingHorizontal: ScaledValue(28), paddingTop: ScaledValue(8) },
  words: {
    overflow: 'hidden',
    paddingHorizontal: ScaledValue(20),
    paddingVertical: ScaledValue(10),
    borderRadius: ScaledValue(20),
    fontWeight: 'bold',
    color: colors.xoltBlack,
    textAlign: 'center',
    backgroundColor: colors.white,
  },
});
