/*
 * Plays a muted film in a loop from the app's own files folder, picking it by the device profile
 * in the store and the `file` prop.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { getAssetsLabelFromDeviceType } from '#app/content/labels';
import { APP_PACKAGE_NAME } from '#app/foundation/appPackage';
import { useAppSelector } from '#app/foundation/store/store';
import { Video } from '#platform/media';

const folder = `file:///data/user/0/${APP_PACKAGE_NAME}/files/${AEM_PAGES.PAIRING_VIDEOS}`;

type PairingVideoProps = {
  file: 'Step_device_activation.mp4' | 'Step_end.mp4' | 'Step_zeze.mp4';
  style?: StyleProp<ViewStyle>;
};

/** The film that shows a step with the chosen model. */
export function PairingVideo({ file, style }: PairingVideoProps) {
  const profile = useAppSelector(({ devices }) => devices.deviceType?.profile);
  // The source is also the key, so another model mounts a new player instead of changing the file
  // under a running one.
  const source = `${folder}/${getAssetsLabelFromDeviceType(profile, true)}${file}`;
  return <Video key={source} source={source} repeat muted resizeMode="cover" style={style} />;
}
