import { useSyncExternalStore } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { maintenance } from '#app/services/http/maintenance';

/** A window over the whole app, which steps back while the maintenance page has to be seen and pressed. */
export function AppModal({ visible, ...rest }: ModalProps) {
  const isMaintained = useSyncExternalStore(maintenance.subscribe, maintenance.isShown);
  return <Modal visible={visible && !isMaintained} {...rest} />;
}
