import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { type MarkupRun, markupRuns } from '#app/content/markup';
import { colors, ScaledValue } from '../tokens';

type HTMLParserProps = {
  children?: string | null;
  id?: string;
  textAlign?: 'left' | 'center' | 'right';
  textStyle?: StyleProp<TextStyle>;
  boldTextStyle?: StyleProp<TextStyle>;
  underlinedTextStyle?: StyleProp<TextStyle>;
};

/** Shows a content text with its bold and underlined words; other markup is not drawn. */
export function HTMLParser({
  children,
  id,
  textAlign = 'left',
  textStyle,
  boldTextStyle,
  underlinedTextStyle,
}: HTMLParserProps) {
  const runs = joinRuns(markupRuns(children, id));
  if (runs.length === 0) return null;
  const looks = {
    plain: undefined,
    bold: boldTextStyle,
    underlined: [underlinedTextStyle, styles.underlined],
  };
  const [first] = runs;
  const isPlain = runs.length === 1 && first?.look === 'plain';

  return (
    <Text style={[textStyle, { textAlign }]}>
      {isPlain
        ? first.text
        : runs.map(({ text, look }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a run is known by its place in the text.
            <Text key={index} style={looks[look]}>
              {text}
            </Text>
          ))}
    </Text>
  );
}

/** Neighbours of one look become one run, which screen readers read in one go. */
function joinRuns(words: readonly MarkupRun[]): MarkupRun[] {
  const runs: MarkupRun[] = [];
  for (const { text, look } of words) {
    const last = runs.at(-1);
    if (last?.look === look) last.text += text;
    else runs.push({ text, look });
  }
  return runs;
}

const styles = StyleSheet.create({
  underlined: { borderBottomWidth: ScaledValue(1), borderBottomColor: colors.darkGrey },
});
