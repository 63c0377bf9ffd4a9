/*
 * Renders an HTML text that can be pressed as a whole and is announced as a link. Bold parts are
 * underlined to look like the link, but a press on the other words works too.
 */
import { StyleSheet } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { quietText } from '#app/design/texts/textLooks';
import { fontFamilies } from '#app/design/tokens';

type TextLinkProps = { children: string; onPress: () => void };

/** A paragraph that can be pressed; its bold words look like the link. */
export function TextLink({ children, onPress }: TextLinkProps) {
  // An empty label would leave an invisible area that still reacts to presses.
  if (!children) return null;
  return (
    <TouchableOnce role="link" onPress={onPress} hitSlop={10}>
      <HTMLParser id="text_link" textStyle={styles.text} boldTextStyle={styles.bold}>
        {children}
      </HTMLParser>
    </TouchableOnce>
  );
}

const styles = StyleSheet.create({
  text: quietText,
  bold: { fontFamily: fontFamilies.MontserratSemiBold, textDecorationLine: 'underline' },
});
