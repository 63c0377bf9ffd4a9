/*
 * Renders a dialog through a portal into the window host while it is visible. Hiding it unmounts
 * the inner component, so opening and closing are simply its mount and cleanup: the first
 * registers the cover and the back key and takes the focus, the second undoes this and reports the
 * dismissal.
 */
import { useEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import type { ModalProps } from 'react-native-web';
import { backKey } from '../backKey';
import { covers } from '../covers';
import { giveFocusBack } from '../focus';
import { getWindowHost } from '../windowHost';

/** A window over the whole phone; the back key asks it to close and reaches nothing below it. */
export function Modal({ visible = true, ...rest }: ModalProps) {
  return visible ? createPortal(<ModalWindow {...rest} />, getWindowHost()) : null;
}

function ModalWindow({
  animationType,
  transparent,
  children,
  onShow,
  onDismiss,
  onRequestClose,
}: Omit<ModalProps, 'visible'>) {
  const element = useRef<HTMLDivElement>(null);
  // The mount effect runs once and would otherwise keep calling the handlers of the first render.
  const latest = useRef({ onShow, onDismiss, onRequestClose });
  useEffect(() => {
    latest.current = { onShow, onDismiss, onRequestClose };
  });

  useEffect(() => {
    // Must be read before the window takes the focus, or there would be nothing to return to.
    const focusedBefore = document.activeElement;
    const uncover = covers.add('window');
    const back = backKey.addListener(() => {
      latest.current.onRequestClose?.({} as never);
      return true;
    });
    // A child that already took the focus on mounting keeps it.
    if (!element.current?.contains(document.activeElement)) element.current?.focus({ preventScroll: true });
    latest.current.onShow?.({} as never);
    return () => {
      back.remove();
      uncover();
      giveFocusBack(focusedBefore);
      latest.current.onDismiss?.();
    };
  }, []);

  const background = transparent ? 'transparent' : '#fff';
  return (
    <div
      ref={element}
      className={`phone-screen phone-window-${animationType ?? 'none'}`}
      style={{ background }}
      role="dialog"
      aria-modal
      tabIndex={-1}
    >
      {children}
    </div>
  );
}
