import { type Ref, useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { CameraPicture } from './camera/CameraPicture';
import { cameraScenes, cameraView } from './camera/cameraView';
import { permissions } from './permissions';

export const IMAGE_QUALITY_MEDIUM = 'IMAGE_QUALITY_MEDIUM';

export type FaceCaptureHandle = {
  startCamera(): void;
  startAnalyzing(): void;
  stopAnalyzing(): void;
  stopCamera(): void;
};

export type FaceCaptureProps = {
  imageQuality: typeof IMAGE_QUALITY_MEDIUM;
  /** How many pictures in a row have to be good before one is handed over. */
  requiredStableFrames: number;
  /** Where the face has to be, as parts of the picture's width and height. */
  faceCenter: readonly [number, number];
  style?: StyleProp<ViewStyle>;
  onFaceCaptureAnalyzedImage: (result: { croppedImage: string } | null) => void;
  onFaceCaptureImageAnalysisFailed: (failure: { cause: string }) => void;
  onFaceCaptureStateChanged?: (state: string) => void;
  onFaceCaptureStateFailed: (state: string) => void;
  ref?: Ref<FaceCaptureHandle>;
};

const FRAME_MS = 600;

/** The front camera, which looks for a face and hands over its picture. */
export function FaceCaptureView({ requiredStableFrames, style, ref, ...handlers }: FaceCaptureProps) {
  const [isOn, setIsOn] = useState(false);
  const [isAnalyzing, setIsAnalyzing] = useState(false);
  const scene = useSyncExternalStore(cameraView.subscribe, cameraView.get);
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });

  useImperativeHandle(
    ref,
    () => ({
      async startCamera() {
        if (await permissions.check('camera')) setIsOn(true);
        else latest.current.onFaceCaptureStateFailed('FaceCaptureStateErrorCameraNotAccessible');
      },
      startAnalyzing: () => setIsAnalyzing(true),
      stopAnalyzing: () => setIsAnalyzing(false),
      stopCamera: () => setIsOn(false),
    }),
    [],
  );

  useEffect(() => {
    if (!isOn || !isAnalyzing) return;
    const { hindrance } = cameraScenes[scene];
    let frames = 0;
    const timer = setInterval(() => {
      frames += 1;
      // A face comes into the picture, then has to be held still.
      const cause = hindrance ?? (frames === 1 ? 'FaceNotCentered' : 'FaceNotStable');
      if (!hindrance && frames > 1 + requiredStableFrames) {
        latest.current.onFaceCaptureAnalyzedImage({ croppedImage: `face:${scene}` });
      } else {
        latest.current.onFaceCaptureImageAnalysisFailed({ cause: `FaceCaptureAnalysisError${cause}` });
      }
    }, FRAME_MS);
    return () => clearInterval(timer);
  }, [isOn, isAnalyzing, scene, requiredStableFrames]);

  return <View style={[{ backgroundColor: '#000' }, style]}>{isOn && <CameraPicture scene={scene} />}</View>;
}
