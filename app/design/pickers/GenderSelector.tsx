/*
 * Shows the genders a market offers as a row of chips that scrolls sideways, with one chip marked
 * as chosen. A press marks the chip at once and then hands its key to the host. What is compared
 * and reported is the key; the text on the chip comes from the content.
 */
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { FieldCaption } from '../fields/FieldCaption';
import { useFollowed } from '../motion/useFollowed';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';

type GenderSelectorProps = {
  /** Each entry maps the key that is stored to the code that names its text. */
  genders?: readonly Record<string, string | undefined>[] | null;
  /**
   * A key from genders, not a code or a text. A value that matches no key leaves every chip
   * unmarked.
   */
  value?: string | null;
  label?: string | null;
  aemData?: AemData | null;
  onChange?: (key: string) => void;
  style?: StyleProp<ViewStyle>;
  labelContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied after the chip's own text style, so it wins where both set the same property.
   */
  textStyle?: StyleProp<TextStyle>;
};

export function GenderSelector({
  genders,
  value,
  label,
  aemData,
  onChange,
  style,
  labelContainerStyle,
  textStyle,
}: GenderSelectorProps) {
  const [chosen, setChosen] = useFollowed(value);

  // Pressing the chosen chip again reports its key again. An entry { M: 'MALE' } draws a chip with
  // the text of REGISTRATION_MALE_LABEL and calls this with "M". The keys also serve as React
  // keys, so they must differ across all entries.
  const choose = (key: string) => {
    setChosen(key);
    onChange?.(key);
  };

  return (
    <View style={style}>
      <FieldCaption
        label={label}
        requiredLabel={getAemRawTextLabel(aemData?.REGISTRATION_FIELD_OPTIONAL)}
        keepCase
        style={labelContainerStyle}
      />
      <ScrollView
        horizontal
        role="radiogroup"
        aria-label={label ?? undefined}
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        contentContainerStyle={styles.chips}
      >
        {(genders ?? []).flatMap((entry) =>
          Object.entries(entry).map(([key, code]) => (
            <TouchableOnce
              key={key}
              role="radio"
              aria-checked={key === chosen}
              onPress={() => choose(key)}
              style={[styles.chip, key === chosen && styles.chosen]}
            >
              <Text style={[styles.text, textStyle]}>
                {getAemRawTextLabel(aemData?.[`REGISTRATION_${code}_LABEL` as ContentKey])}
              </Text>
            </TouchableOnce>
          )),
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The chosen style sets just the border colour and must follow chip in the style array to override
 * it; the border keeps its width, so choosing moves nothing.
 */
const styles = StyleSheet.create({
  chips: { paddingHorizontal: ScaledValue(27) },
  chip: {
    height: Math.max(TOUCH_SIZE, ScaledValue(50)),
    marginRight: ScaledValue(15),
    paddingHorizontal: ScaledValue(24),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  chosen: { borderColor: colors.mint },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
});
