/*
 * Draws the news tab from the feed in the store: story categories on top, then one picture
 * carousel for each section that has items. Loading is started elsewhere or by the retry button,
 * and this component follows the store's loading, error and seen state. Viewing a story dispatches
 * its id as seen, which changes seenStories and thereby schedules another sync of the seen
 * stories. Tapping a picture reports it and opens its address in a web view.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { HealthScrollView } from '#app/design/chrome/HealthScrollView';
import { COMMON } from '#app/design/feedback/alerts';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { noticeTexts } from '#app/design/sheets/NoticeSheet';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { parseQeloWorldCarouselItems } from '#app/foundation/feed';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { qeloWorldActions } from '#app/foundation/store/actions';
import { store, useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { CarouselImage } from '../feed/CarouselImage';
import { CarouselStories } from '../feed/CarouselStories';
import { addressOf, type CarouselItem, tagOf } from '../feed/carouselItems';
import { loadFeed } from '../feed/loadFeed';
import { syncSeenStories } from '../feed/seenStories';
import { storyIdOf } from '../feed/storyFiles';
import { useLatestFeed, useStoryCategories } from '../feed/useFeed';
import type { Story } from '../stories/readStories';

/**
 * The order here is the order on screen. The name picks the items out of the feed, the title is a
 * key into aemData, and as const keeps those keys exact for the type check.
 */
const sections = [
  { name: 'FEATURED', title: 'QELOWORLD_FEATURED_TITLE' },
  { name: 'LATEST_FROM_QELO', title: 'QELOWORLD_LATEST_TITLE' },
  { name: 'PROMOTIONS_FOR_YOU', title: 'QELOWORLD_PROMOTIONS_TITLE' },
  { name: 'ABOUT_QELO', title: 'QELOWORLD_ABOUT_QELO_TITLE' },
] as const;

const report = (event_name: string, event_params: Record<string, string | number | null>) =>
  void new AnalyticsHelper().logFirebase({ event: { event_name, event_params } });

/**
 * Stories are marked by the id taken from their file address, the same id that the story screen
 * uses to recognise them.
 */
const markSeen = ({ src }: Story) => store.dispatch(qeloWorldActions.setSeenStories([storyIdOf(src)]));

function openItem(item: CarouselItem) {
  const url = addressOf(item);
  // A picture without an address is neither reported nor opened.
  if (!url) return;
  report('ruq_click_carousel_item', { category: item.sectionName, item: tagOf(item) });
  void pushModalScreen(Screens.WebView, undefined, { url });
}

/**
 * Positions are reported counting from 1, so the first picture, index 0, is sent as 1. The item
 * may be undefined, in which case the category goes out as ''.
 */
const reportChange = (item: CarouselItem | undefined, index: number) =>
  report('ruq_scroll_carousel', { category: item?.sectionName ?? '', item: tagOf(item), index: index + 1 });

/** The market's news: stories on top, pictures that lead to web pages below. */
export function HomeTabs_QeloWorld({ tenant, aemData }: ScreenProps) {
  // One trailing slash is cut off, so that paths can be appended with their own; a tenant without
  // an asset address gives ''.
  const assetsBaseUrl = tenant.urls.AEM_ASSETS?.replace(/\/$/, '') ?? '';
  const { loading, error, seenStories } = useAppSelector(({ qeloWorld }) => qeloWorld);
  const feed = useLatestFeed();
  const things = useAppSelector((state) => state.things.things);
  const categories = useStoryCategories(feed, assetsBaseUrl);
  // A section that cannot be parsed counts as empty, and empty ones are dropped here so that no
  // title stands over nothing.
  const shelves = sections
    .map((section) => ({ ...section, items: parseQeloWorldCarouselItems(feed, section.name) ?? [] }))
    .filter(({ items }) => items.length > 0);
  // A reload with a feed already there does not count, so the old content stays visible instead of
  // giving way to placeholders.
  const isFirstLoad = loading && !feed;
  // This is also true before anything was loaded. The failure notice therefore asks in addition
  // that loading is over and that a feed or an error exists, or it would flash up on opening.
  const isEmpty = categories.length === 0 && shelves.length === 0;

  // biome-ignore lint/correctness/useExhaustiveDependencies: either side may have learned of a story.
  useEffect(() => {
    // Waits for interactions to end so that the sync does not slow down a tab change or a story
    // that is closing.
    const task = runAfterInteractions(() => void syncSeenStories());
    // Cancels a sync that is still waiting when things or seenStories change again or the tab goes
    // away, so quick changes do not pile up.
    return task.cancel;
  }, [things, seenStories]);

  // The stories title is shown during the first load too, over the placeholders, so the layout
  // does not jump when categories arrive. It goes away if the load brings none.
  return (
    <HealthScrollView tenant={tenant} isWarning={Boolean(aemData.HEALTH_WARNING_HOMEPAGE)} dynamicTheme>
      <View style={styles.content}>
        {isEmpty && !loading && Boolean(feed || error) && <FeedMissing tenant={tenant} />}
        {(isFirstLoad || categories.length > 0) && (
          <Title>{getAemRawTextLabel(aemData.QELOWORLD_STORIES_TITLE)}</Title>
        )}
        {isFirstLoad ? (
          <StoriesPlaceholder />
        ) : (
          <CarouselStories items={categories} seenStories={seenStories} onStoryView={markSeen} />
        )}
        {shelves.map(({ name, title, items }) => (
          <View key={name}>
            <Title>{getAemRawTextLabel(aemData[title])}</Title>
            <CarouselImage
              aemAssetsBaseUrl={assetsBaseUrl}
              items={items}
              onItemPress={openItem}
              onItemChange={reportChange}
            />
          </View>
        ))}
      </View>
    </HealthScrollView>
  );
}

/**
 * Stands in for a feed that failed or turned out empty. Retry starts the load again, and the
 * notice disappears as soon as the store reports loading.
 */
const FeedMissing = ({ tenant }: Pick<ScreenProps, 'tenant'>) => (
  <View style={styles.missing}>
    <Text style={noticeTexts.text}>{inUserLanguage(COMMON.EXCEPTION_MESSAGE)}</Text>
    <QeloButton onPress={() => loadFeed(tenant)}>{inUserLanguage('RETRY')}</QeloButton>
  </View>
);

/**
 * The explicit level puts these titles at level 2 for screen readers, whatever their text size.
 */
const Title = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={2} style={styles.title}>
    {children}
  </Text>
);

/**
 * Three fixed places, so the index is a stable key. The circle's radius of 35 is half its side of
 * 70, which makes it round.
 */
const StoriesPlaceholder = () => (
  <View style={styles.placeholders}>
    {[0, 1, 2].map((place) => (
      <View key={place} style={styles.placeholder}>
        <SkeletonPlaceholder width={ScaledValue(70)} height={ScaledValue(70)} style={styles.circle} />
        <SkeletonPlaceholder width={ScaledValue(70)} height={ScaledValue(10)} style={styles.bar} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { paddingBottom: ScaledValue(40) },
  missing: { marginTop: ScaledValue(120), marginHorizontal: ScaledValue(40), rowGap: ScaledValue(28) },
  title: {
    marginTop: ScaledValue(28),
    marginBottom: ScaledValue(16),
    marginHorizontal: ScaledValue(27),
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textTransform: 'uppercase',
  },
  placeholders: { flexDirection: 'row', paddingHorizontal: ScaledValue(27), columnGap: ScaledValue(23) },
  placeholder: { rowGap: ScaledValue(12) },
  circle: { borderRadius: ScaledValue(35) },
  bar: { borderRadius: ScaledValue(5) },
});
