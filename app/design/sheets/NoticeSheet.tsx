import { type ReactNode, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CtaButtonsContainer } from '../buttons/CtaButtonsContainer';
import { RectView } from '../chrome/RectView';
import { ImageAssets } from '../images/ImageAssets';
import { colors, fontFamilies, ScaledValue } from '../tokens';
import { BottomSlider, type BottomSliderHandle, type BottomSliderProps } from './BottomSlider';
import { OverlayHeader } from './OverlayHeader';

type NoticeSheetProps = BottomSliderProps & {
  title?: string | null;
  /** Gives the title bar a close button. */
  onClose?: () => void;
  /** Stand below the text, the main one first. */
  buttons?: ReactNode;
};

type Notice = { canDismiss: boolean; close: () => void };

const notices: Notice[] = [];

/** For the host's back key: closes the notice in front, unless that one wants an answer; false without any. */
export function pressBackOnNotice(): boolean {
  const notice = notices.at(-1);
  if (notice?.canDismiss) notice.close();
  return notice !== undefined;
}

/** A sheet with something to say: a title, a sign with a few sentences, and the answers. */
export function NoticeSheet({ title, onClose, buttons, children, ref, ...slider }: NoticeSheetProps) {
  const panel = useRef<BottomSliderHandle>(null);
  useImperativeHandle(ref, () => panel.current as BottomSliderHandle, []);
  const { dismissOnBackdropPress, onShown, onDismissed } = slider;
  const canDismiss = Boolean(dismissOnBackdropPress || onClose);
  const [notice] = useState<Notice>(() => ({ canDismiss, close: () => panel.current?.hide() }));
  const forget = () => {
    if (notices.includes(notice)) notices.splice(notices.indexOf(notice), 1);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a host that goes takes its notice along.
  useEffect(() => forget, []);

  return (
    <BottomSlider
      {...slider}
      ref={panel}
      onShown={() => {
        notices.push(notice);
        onShown?.();
      }}
      onDismissed={() => {
        forget();
        onDismissed?.();
      }}
    >
      <OverlayHeader label={title} onClose={onClose} />
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
        <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
        {buttons && (
          <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
            {buttons}
          </CtaButtonsContainer>
        )}
      </RectView>
    </BottomSlider>
  );
}

export const noticeTexts = StyleSheet.create({
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledValue(20),
    lineHeight: ScaledValue(26),
    color: colors.white,
    textAlign: 'center',
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledValue(15),
    lineHeight: ScaledValue(22),
    color: colors.white,
    textAlign: 'center',
  },
});

const styles = StyleSheet.create({
  buttons: { paddingTop: ScaledValue(6), paddingBottom: ScaledValue(40) },
  scroller: { flex: 1 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(22),
    padding: ScaledValue(30),
  },
});
