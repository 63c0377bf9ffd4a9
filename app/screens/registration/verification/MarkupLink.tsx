/*
 * Renders marked-up text inside a single link, so a press anywhere on the sentence calls onPress.
 */
import { StyleSheet } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { fontFamilies, TOUCH_SIZE } from '#app/design/tokens';
import { looks } from './looks';

type MarkupLinkProps = { id: string; children: string; onPress: () => void };

/** A sentence that can be pressed as a whole; its bold words look like the link. */
export function MarkupLink({ id, children, onPress }: MarkupLinkProps) {
  // An empty label would otherwise leave an invisible area that still reacts to presses.
  if (!children) return null;
  return (
    <TouchableOnce role="link" onPress={onPress} style={styles.area}>
      <HTMLParser id={id} textAlign="center" textStyle={looks.muted} boldTextStyle={styles.bold}>
        {children}
      </HTMLParser>
    </TouchableOnce>
  );
}

/**
 * The minimum height keeps a single line of small text large enough to touch.
 */
const styles = StyleSheet.create({
  area: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  bold: { fontFamily: fontFamilies.MontserratSemiBold, textDecorationLine: 'underline' },
});
