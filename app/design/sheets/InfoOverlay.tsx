/*
 * Shows a bottom sheet with a title and scrolling content that the owner fills through the ref and
 * not through props. show() stores what it is given and then opens the slider; the stored values
 * outlive hiding, so they are there for the next opening. A string is drawn as one text, a list of
 * runs piece by piece through HTMLParser.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { TextRun } from '#app/content/aem/AEMComponent';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { QORIcon } from '../icons/QORIcon';
import { HTMLParser } from '../texts/HTMLParser';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { BottomSlider, type BottomSliderHandle, useSliderTitleId } from './BottomSlider';

/** A text, or the pieces that a content component gives when asked for drawn text. */
type InfoContent = string | readonly TextRun[] | null;

export type InfoOverlayHandle = {
  /** What is not given stays as it was shown last. */
  show: (options?: { title?: string | null; content?: InfoContent }) => void;
  hide: () => void;
};

type InfoOverlayProps = {
  /** Has no effect: the panel is as high as its content. */
  panelHeight?: number;
  onShown?: () => void;
  onDismissed?: () => void;
  /**
   * Called for a press on the cross alone; hide() and a tap on the backdrop do not reach it.
   */
  onClose?: () => void;
  /**
   * Its result stands below the content and scrolls along with it.
   */
  renderContacts?: () => ReactNode;
  ref?: Ref<InfoOverlayHandle>;
};

export function InfoOverlay({ onShown, onDismissed, onClose, renderContacts, ref }: InfoOverlayProps) {
  // The slider gets a ref of its own because the handle given to the owner is a different one,
  // whose show() takes title and content.
  const slider = useRef<BottomSliderHandle>(null);
  const [title, setTitle] = useState('');
  const [content, setContent] = useState<InfoContent>('');
  const words = useSpokenWords();

  // The empty dependency list is enough: the handle uses only state setters and a ref, which stay
  // the same from render to render.
  useImperativeHandle(
    ref,
    () => ({
      show: (options) => {
        // An empty string or null counts as not given, so show({ title: '' }) keeps the old title.
        if (options?.title) setTitle(options.title);
        // length serves both forms: '' and [] have 0 and leave the old content, while a text or a
        // list with at least one run replaces it.
        if (options?.content?.length) setContent(options.content);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  const close = () => {
    slider.current?.hide();
    onClose?.();
  };

  return (
    <BottomSlider ref={slider} dismissOnBackdropPress onShown={onShown} onDismissed={onDismissed}>
      <View style={styles.body}>
        <View style={styles.closeRow}>
          <TouchableOnce onPress={close} hitSlop={20} aria-label={words.close}>
            <QORIcon name="close" size={ScaledValue(18)} color={colors.white} />
          </TouchableOnce>
        </View>
        <Title>{title}</Title>
        <ScrollView overScrollMode="never" style={styles.scroller} contentContainerStyle={styles.content}>
          {typeof content === 'string' ? (
            <Text style={styles.text}>{content}</Text>
          ) : (
            content?.map(({ key, ...run }) => <HTMLParser key={key} {...run} />)
          )}
          {renderContacts && <View style={styles.contacts}>{renderContacts()}</View>}
        </ScrollView>
      </View>
    </BottomSlider>
  );
}

/**
 * Being a component of its own, it calls useSliderTitleId from within the slider's children.
 * InfoOverlay renders that slider itself, so a call up there would run outside it.
 */
function Title({ children }: { children: string }) {
  return (
    <Text role="heading" aria-level={2} id={useSliderTitleId()} style={styles.title}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: colors.charcoal, paddingBottom: ScaledValue(20) },
  closeRow: { alignItems: 'flex-end', paddingTop: ScaledValue(27), paddingHorizontal: ScaledValue(27) },
  title: {
    marginTop: ScaledValue(10),
    marginHorizontal: ScaledValue(27),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(27.5),
    color: colors.white,
  },
  scroller: { flex: 1, marginTop: ScaledValue(20) },
  content: { paddingHorizontal: ScaledValue(27), paddingBottom: ScaledValue(30) },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: 'rgba(255, 255, 255, 0.75)',
  },
  contacts: { marginTop: ScaledValue(30) },
});
