/*
 * Draws a value in a box that ends in a lock, with a caption above and, if one is given, a picture
 * before the text. It holds no state and reports nothing to the host.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { QORIcon } from '../icons/QORIcon';
import type { ImageSource } from '../images/imageFile';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { FieldCaption } from './FieldCaption';

type LockedInputProps = { label?: string | null; icon?: ImageSource | null; text?: string | null };

/** Looks like a field, but shows what cannot be changed here. */
export function LockedInput({ label, icon, text }: LockedInputProps) {
  // FieldCaption draws nothing for an empty label. The space keeps its row, so the box stays level
  // with a captioned field beside it.
  return (
    <View>
      <FieldCaption label={label || ' '} />
      <View style={styles.box}>
        {icon && (
          <View style={styles.icon}>
            <Image source={icon} resizeMode="contain" style={styles.picture} aria-hidden />
          </View>
        )}
        <View style={[styles.content, icon ? styles.besideIcon : null]}>
          <Text style={styles.text}>{text}</Text>
        </View>
        <View style={styles.lock}>
          <QORIcon name="lock-outline" size={ScaledValue(20)} color={colors.white} />
        </View>
      </View>
    </View>
  );
}

/**
 * The height is a minimum, so a text that wraps makes the box grow. `content` takes the free width
 * and so pushes the lock to the far end; beside an icon its left padding drops from 16 to 10.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    minHeight: ScaledValue(52),
    marginBottom: ScaledValue(20),
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  icon: { justifyContent: 'center', paddingLeft: ScaledValue(12) },
  picture: { width: ScaledValue(20), height: ScaledValue(20) },
  content: { flex: 1, justifyContent: 'center', paddingLeft: ScaledValue(16) },
  besideIcon: { paddingLeft: ScaledValue(10) },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  lock: { justifyContent: 'center', paddingRight: ScaledValue(15) },
});
