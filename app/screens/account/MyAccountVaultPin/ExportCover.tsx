/*
 * Draws a dimmed, blurred cover over the app with a sign, two texts and, if asked for, a cross and
 * a button. It holds no state: the caller decides through its props when it shows and what a press
 * does. The same cover therefore serves work in progress, success and failure.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '#app/design/buttons/Button';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { AppModal } from '#app/design/chrome/AppModal';
import { QORIcon } from '#app/design/icons/QORIcon';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

/**
 * onClose and button are independent of each other. With neither, the user has no control on the
 * cover and it stays until the caller sets visible to false.
 */
type ExportCoverProps = {
  visible: boolean;
  /**
   * Stands above the title, inside the area that is announced politely to screen readers when it
   * changes.
   */
  sign: ReactNode;
  /**
   * Title and subtitle go through HTMLParser, so they may carry markup.
   */
  title: string;
  subtitle: string;
  /** Gives the cover a cross. */
  onClose?: () => void;
  /**
   * An empty label falls back to the spoken word for closing, so the button does not end up
   * without text.
   */
  button?: { label: string; onPress: () => void };
};

/** Covers the whole app while an export is under way, and says what became of it. */
export function ExportCover({ visible, sign, title, subtitle, onClose, button }: ExportCoverProps) {
  const words = useSpokenWords();
  return (
    <AppModal visible={visible} transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.cover}>
        {onClose && (
          <TouchableOnce onPress={onClose} hitSlop={14} style={styles.close} aria-label={words.close}>
            <QORIcon name="close" size={17} color={colors.white} />
          </TouchableOnce>
        )}
        <View style={styles.content} aria-live="polite">
          {sign}
          <HTMLParser textAlign="center" textStyle={styles.title}>
            {title}
          </HTMLParser>
          <HTMLParser textAlign="center" textStyle={styles.text}>
            {subtitle}
          </HTMLParser>
        </View>
        {button && (
          <View style={styles.button}>
            <Button onPress={button.onPress}>{button.label || words.close}</Button>
          </View>
        )}
      </View>
    </AppModal>
  );
}

/**
 * The content takes all the free height and centres itself in it, which pushes the button to the
 * bottom edge. The cross is positioned absolutely and so takes no room from the content.
 */
const styles = StyleSheet.create({
  cover: {
    flex: 1,
    padding: ScaledValue(28),
    backgroundColor: '#00000040',
    backdropFilter: 'blur(6px) brightness(0.45)',
  } as ViewStyle,
  close: { position: 'absolute', top: 25, right: 25, zIndex: 1 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', rowGap: ScaledValue(16) },
  title: {
    marginTop: ScaledValue(12),
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(24),
    color: colors.white,
  },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  button: { paddingBottom: ScaledValue(30) },
});
