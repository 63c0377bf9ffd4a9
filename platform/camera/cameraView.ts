import { createPhoneSwitch } from '../phoneSwitch';

export type CameraScene =
  'adult' | 'young-adult' | 'uncertain' | 'minor' | 'photo' | 'blurred' | 'nobody' | 'close';

type Scene = {
  label: string;
  /** What keeps the camera from taking a picture, for as long as the scene lasts. */
  hindrance?: string;
};

/** What the front camera can be held to; its picture names the scene, by which the age service knows the face. */
export const cameraScenes: Record<CameraScene, Scene> = {
  adult: { label: 'Adult' },
  'young-adult': { label: 'Near the age limit' },
  uncertain: { label: 'Hard to tell' },
  minor: { label: 'Minor' },
  photo: { label: 'Photo of a face (fake)' },
  blurred: { label: 'Blurred picture' },
  nobody: { label: 'No face', hindrance: 'NoFaceDetected' },
  close: { label: 'Too close', hindrance: 'FaceTooBig' },
};

export const cameraView = createPhoneSwitch<CameraScene>('cameraScene', 'adult');
