/*
 * Shows a short notice that the device did not make a change, and takes it away again by itself.
 * The hook holds the flag and the timer, and the component only draws what the flag says, so a
 * screen can place the notice wherever it likes. Callers use tell after a failure and forget when
 * a new attempt begins.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { QORIcon } from '#app/design/icons/QORIcon';
import { appear } from '#app/design/motion/motion';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, fontFamilies } from '#app/design/tokens';

const READ_MS = 6000;
const appearing = appear(200);

/** Keeps for a while that the device did not do what was asked. */
export function useRefusal() {
  const [isShown, setIsShown] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this the timer could still fire after the component has gone.
  useEffect(() => () => clearTimeout(timer.current), []);
  // The result keeps its identity until isShown changes. An older tell or forget still works,
  // because both touch only the ref and the state setter.
  return useMemo(() => {
    const forget = () => {
      clearTimeout(timer.current);
      setIsShown(false);
    };
    const tell = () => {
      // A second refusal restarts the full six seconds instead of ending with the first one's
      // timer.
      clearTimeout(timer.current);
      timer.current = setTimeout(forget, READ_MS);
      setIsShown(true);
    };
    return { isShown, tell, forget };
  }, [isShown]);
}

/**
 * The outer view stays mounted while the note comes and goes, because a live region announces
 * changes to its content.
 */
export const Refusal = ({ isShown, style }: { isShown: boolean; style?: StyleProp<ViewStyle> }) => (
  <View aria-live="polite" style={[styles.place, style]}>
    {isShown && (
      <View style={[styles.note, appearing]}>
        <QORIcon name="alert-triangle-outline" size={20} color={colors.warmYellow} style={styles.icon} />
        <Text style={styles.text}>
          {inUserLanguage('Your device didn’t make the change. Please try again.')}
        </Text>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { pointerEvents: 'none', alignItems: 'center' },
  note: {
    maxWidth: 360,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 10,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.14)',
    backgroundColor: colors.xoltBlack,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.5)',
  },
  icon: { flexShrink: 0 },
  text: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratMedium,
    fontSize: 12,
    lineHeight: 17,
    color: colors.white,
  },
});
