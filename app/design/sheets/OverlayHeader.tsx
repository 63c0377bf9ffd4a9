/*
 * Draws a sheet's title bar: a gradient taken from the current theme, an uppercase heading and, if
 * the sheet can be closed from here, a cross. The heading's id comes from the slider's module, so
 * the bar belongs inside a BottomSlider.
 */
import { StyleSheet, Text } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { ThemedGradient } from '../gradients/ThemedGradient';
import { QORIcon } from '../icons/QORIcon';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { useCurrentTheme } from '../useCurrentTheme';
import { useSliderTitleId } from './BottomSlider';

/**
 * onClose also decides the layout: without it the label stands alone in the centre, with it the
 * label moves to the left and the cross to the right.
 */
type OverlayHeaderProps = { label?: string | null; onClose?: () => void };

/** The title bar of a panel in the colours of the current skin. */
export function OverlayHeader({ label, onClose }: OverlayHeaderProps) {
  const { popupHeader } = useCurrentTheme();
  const titleId = useSliderTitleId();
  const words = useSpokenWords();
  return (
    <ThemedGradient gradient={popupHeader} style={[styles.box, onClose && styles.withClose]}>
      <Text role="heading" aria-level={2} id={titleId} style={[styles.label, onClose && styles.atStart]}>
        {label}
      </Text>
      {onClose && (
        <TouchableOpacityEx onPress={onClose} hitSlop={14} aria-label={words.close}>
          <QORIcon name="close" size={17} color={colors.white} />
        </TouchableOpacityEx>
      )}
    </ThemedGradient>
  );
}

/**
 * The bar has a least height and no fixed one, so a label that wraps makes it taller. flexShrink
 * lets a long label give way and not push the cross out, and zIndex keeps the shadow above the
 * panel that is drawn after the bar.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: 60,
    paddingHorizontal: ScaledValue(26),
    paddingVertical: ScaledValue(21),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.35)',
    zIndex: 1,
  },
  withClose: { flexDirection: 'row', justifyContent: 'space-between' },
  label: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  atStart: { textAlign: 'left' },
});
