import { StyleSheet, Text, View } from 'react-native';

/** What a chart shows, line by line, for those who listen to it. */
export const SpokenFigures = ({ title, lines }: { title?: string; lines: readonly string[] }) => (
  <View role="list" aria-label={title} style={styles.unseen}>
    {lines.map((line) => (
      <Text key={line} role="listitem">
        {line}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    opacity: 0,
    pointerEvents: 'none',
  },
});
