/*
 * Shows a modal over the app that the host drives through a ref: setLoading opens and closes it,
 * and setError swaps the busy drawing for a warning sign with the error text. Visibility and error
 * are separate states, so setError alone opens nothing; setLoading(true) has to come first.
 * Without onClose a timer ends the error and calls the host's callback; with it the error stays
 * until the user closes. Pending timeouts are kept in one set, which is cleared on unmount.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { getAemRawTextLabel } from '#app/content/labels';
import { abortRequest } from '#app/services/backend/requests';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { AppModal } from '../chrome/AppModal';
import { BusyDrawing } from '../icons/BusyDrawing';
import { QORIcon } from '../icons/QORIcon';
import { HTMLParser } from '../texts/HTMLParser';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

export const loaderType = { SCREEN_LOAD: 'SCREEN_LOAD', SAVING_LOAD: 'SAVING_LOAD' } as const;

export type CustomLoaderHandle = {
  setLoading: (isLoading: boolean) => void;
  /** Without a close button the error goes away by itself, and `then` is called. */
  setError: (hasError: boolean, then?: () => void) => void;
};

type CustomLoaderProps = {
  type?: keyof typeof loaderType;
  onClose?: () => void;
  ref?: Ref<CustomLoaderHandle>;
};

/**
 * Serves two waits: until the text about a long wait is set, and until an error without a close
 * button goes away.
 */
const PATIENCE_MS = 3000;

function contentText(key: string) {
  const page = AEM_PAGES.YOUR_PREFERENCES;
  return getAemRawTextLabel(new AEMHelper().getPage(page).getComponent(page, key));
}

/** Covers the whole app while something is saved or loaded, and says so when that takes long or fails. */
export function CustomLoader({ onClose, ref }: CustomLoaderProps) {
  const [isVisible, setIsVisible] = useState(false);
  const [hasError, setHasError] = useState(false);
  const [text, setText] = useState('');
  const [errorText, setErrorText] = useState('');
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  // The handle below is built once and would keep the first onClose it saw. This ref is written on
  // each render, so setError knows whether there is a close button now.
  const canClose = useRef(false);
  canClose.current = typeof onClose === 'function';
  const words = useSpokenWords();

  useEffect(() => {
    setErrorText(contentText('MNG_SECTION_SOME_WRONG'));
    // The set itself is held here, so the cleanup also clears timeouts that setError adds later,
    // and none of them calls the host after unmount.
    const running = timers.current;
    running.add(setTimeout(() => setText(contentText('MNG_SECTION_TAKING_LONGER')), PATIENCE_MS));
    return () => running.forEach(clearTimeout);
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      setLoading: (isLoading) => {
        setIsVisible(isLoading);
        // A new wait starts without the text left from the one before.
        if (isLoading) setText('');
      },
      setError: (isError, then) => {
        setHasError(isError);
        // With a close button no timer is started and `then` is dropped; onClose is what the host
        // hears instead.
        if (!isError || canClose.current) return;
        const clear = () => {
          setHasError(false);
          setIsVisible(false);
          then?.();
        };
        timers.current.add(setTimeout(clear, PATIENCE_MS));
      },
    }),
    [],
  );

  // Used by both the cross and the back key. The host is told last, after abortRequest has been
  // called.
  const close = () => {
    setIsVisible(false);
    abortRequest();
    onClose?.();
  };

  // Without onClose there is no onRequestClose either, so the back key leaves such a wait alone.
  return (
    <AppModal visible={isVisible} transparent animationType="fade" onRequestClose={onClose && close}>
      <View style={styles.cover}>
        {onClose && (
          <TouchableOnce onPress={close} hitSlop={14} style={styles.close} aria-label={words.close}>
            <QORIcon name="close" size={17} color={colors.white} />
          </TouchableOnce>
        )}
        <View style={styles.box} aria-live="polite">
          {hasError ? (
            <View style={styles.ring}>
              <QORIcon name="alert-triangle-outline" size={36} color={colors.white} />
            </View>
          ) : (
            <BusyDrawing size={75} />
          )}
          <View style={styles.textBox}>
            <HTMLParser
              id={hasError ? 'loader_error_label' : 'loader_success_label'}
              textAlign="center"
              textStyle={styles.text}
            >
              {hasError ? errorText : text}
            </HTMLParser>
          </View>
        </View>
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  cover: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000040',
    backdropFilter: 'blur(6px) brightness(0.45)',
  } as ViewStyle,
  close: { position: 'absolute', top: 25, right: 25, zIndex: 1 },
  box: { width: 200, minHeight: 200, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: 3,
    borderColor: '#ffffff1a',
    alignItems: 'center',
    justifyContent: 'center',
  },
  textBox: { marginTop: ScaledValue(26) },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
});
