/*
 * Maps the failure causes of the camera to content keys by adding a prefix to both sides.
 */
import type { ContentKey } from '#app/content/aemData';

/**
 * FaceTooBig, for example, becomes FaceCaptureAnalysisErrorFaceTooBig and leads to
 * YOTI_FACE_CAPTURE_ANALYSIS_ERROR_FACE_TOO_BIG.
 */
const causes = {
  FaceTooBig: 'FACE_TOO_BIG',
  EyesNotOpen: 'EYES_NOT_OPEN',
  FaceTooSmall: 'FACE_TOO_SMALL',
  FaceNotStable: 'FACE_NOT_STABLE',
  NoFaceDetected: 'NO_FACE_DETECTED',
  FaceNotCentered: 'FACE_NOT_CENTERED',
  FaceNotStraight: 'FACE_NOT_STRAIGHT',
  FaceAnalysisFailed: 'FACE_ANALYSIS_FAILED',
  MultipleFaces: 'MULTIPLE_FACES',
  EnvironmentTooDark: 'ENVIRONMENT_TOO_DARK',
} as const;

/** Why the camera takes no picture yet -> the text that helps. */
export const aemLabels: Partial<Record<string, ContentKey>> = Object.fromEntries(
  Object.entries(causes).map(([cause, key]) => [
    `FaceCaptureAnalysisError${cause}`,
    `YOTI_FACE_CAPTURE_ANALYSIS_ERROR_${key}` as const,
  ]),
);
