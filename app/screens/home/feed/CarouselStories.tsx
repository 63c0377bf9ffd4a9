import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import type { FeedStoryCategory } from '#app/foundation/feed';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { Story } from '../stories/readStories';

type CarouselStoriesProps = {
  items: readonly FeedStoryCategory[];
  seenStories: readonly string[];
  onStoryView: (story: Story) => void;
};

/** The categories of stories, those with something new first. */
export function CarouselStories({ items, seenStories, onStoryView }: CarouselStoriesProps) {
  const isNew = (category: FeedStoryCategory) =>
    category.items.some(({ id }) => !seenStories.includes(String(id)));
  const shown = items.filter((category) => category.items.length > 0);
  const sorted = [...shown.filter(isNew), ...shown.filter((category) => !isNew(category))];
  if (sorted.length === 0) return null;

  const open = ({ key, label, imageSrc, items: stories }: FeedStoryCategory) =>
    pushModalScreen(Screens.QeloWorldStory, undefined, {
      category: key,
      categoryImage: imageSrc,
      title: label ?? '',
      items: stories,
      seenStories,
      onStoryView,
    });

  return (
    <ScrollView
      horizontal
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {sorted.map((category) => (
        <TouchableOnce key={category.key} onPress={() => open(category)} style={styles.bubble}>
          <View style={[styles.circle, category.imageSrc && isNew(category) && styles.fresh]}>
            {category.imageSrc ? (
              <Image
                source={{ uri: category.imageSrc }}
                resizeMode="contain"
                style={styles.picture}
                aria-hidden
              />
            ) : (
              <QORIcon name="qelo-brand" size={ScaledValue(35)} color={colors.white} />
            )}
          </View>
          <Text style={styles.label}>{category.label}</Text>
        </TouchableOnce>
      ))}
    </ScrollView>
  );
}

const SIZE = ScaledValue(70);

const styles = StyleSheet.create({
  row: { paddingHorizontal: ScaledValue(20), columnGap: ScaledValue(8) },
  bubble: { width: ScaledValue(85), alignItems: 'center', rowGap: ScaledValue(10) },
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.xoltBlack,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: 'transparent',
  },
  fresh: { borderColor: colors.mint },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  label: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(11),
    lineHeight: ScaledLine(15),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
