/*
 * Plays one category's stories in a modal and offers the action of the story on display. The
 * player is mounted after the screen has appeared and interactions are over. From then on it
 * reports each story it shows; that sets storyId, from which the story, its action and its
 * analytics are looked up again. Following an action closes the modals first and then leads to
 * pairing or to the notification handler, while completing the stories or tapping the cross just
 * closes this modal.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { HealthWarning } from '#app/design/chrome/HealthBands';
import { QORIcon } from '#app/design/icons/QORIcon';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import type { FeedStory } from '#app/foundation/feed';
import { store } from '#app/foundation/store/store';
import { isCountry } from '#app/foundation/tenant';
import { needsDevice } from '#app/navigation/notifications/featureStacks';
import { handleNotification } from '#app/navigation/notifications/handleNotification';
import type { ScreenProps } from '#app/navigation/screenProps';
import { openPairing } from '#app/screens/pairing/openPairing';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { firstUnseen, storyFolder, storyIdOf, storyWords } from '../feed/storyFiles';
import type { Story } from '../stories/readStories';
import { StoryListItem } from '../stories/StoryListItem';

/**
 * These props are fixed when the modal is opened; items is both the play list and the place where
 * the current story is looked up.
 */
type QeloWorldStoryProps = ScreenProps & {
  category: string;
  categoryImage?: string | null;
  title?: string;
  items: readonly FeedStory[];
  /** Those that had been seen when the screen was opened. */
  seenStories: readonly string[];
  /**
   * Called with each story the player shows, after this screen has noted it for itself.
   */
  onStoryView: (story: Story) => void;
};

const report = (event_name: string, event_params: Record<string, string | null>) =>
  void new AnalyticsHelper().logFirebase({ event: { event_name, event_params } });

/** Plays the stories of one category, from the first new one on. */
export function QeloWorldStory(props: QeloWorldStoryProps) {
  const { componentId, tenant, category, title, items, seenStories, onStoryView } = props;
  // Holds the player back until the opening has settled, so mounting the videos does not disturb
  // the transition. The header is there from the start, so the screen can be closed before that.
  const [renderLazyContent, setRenderLazyContent] = useState(false);
  const [storyId, setStoryId] = useState<string | null>(null);
  // Undefined until the player reports its first story, and also if the id matches none of the
  // items; either way no action button is drawn.
  const story = items.find(({ id }) => id === storyId);
  // The cast is a promise to the type checker without a check at run time; both fields may be
  // missing, hence the optional access further down.
  const { action, analytics } = (story ?? {}) as { action?: string; analytics?: Record<string, string> };
  const close = () => void Navigation.dismissModal(componentId);

  // Runs each time the screen appears. An empty or missing title is reported as null.
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => setRenderLazyContent(true));
      report('ruq_click_story_category', { category: title || null });
    },
  });

  // The story and its action are those of the render in which the button was pressed, so a change
  // of story during the dismissal does not alter what is followed.
  const followAction = async () => {
    if (!action) return;
    // Awaited so that the next screen is not opened while this modal is still on top.
    await Navigation.dismissAllModals();
    runAfterInteractions(() => {
      report('ruq_click_story_item', { cta: action, item: analytics?.['dtm-1'] ?? null });
      // Read from the store at this moment, not from a render, so it counts the devices present
      // when the action is carried out.
      const hasDevice = store.getState().devices.devices.length > 0;
      // Pairing replaces the action when it needs a device and none is paired: no device and a
      // device feature open pairing, while no device and an action without that need go to the
      // handler. There cta follows the spread, so it wins over a cta the story may carry itself.
      if (!hasDevice && needsDevice(action)) openPairing(tenant.supported_devices);
      else void handleNotification({ data: { ...story, cta: action } }, false);
    });
  };

  // The header is drawn after the player and lies over it. In the CA market the health warning
  // stands above both and takes its own height from the stage.
  return (
    <View style={styles.page}>
      {isCountry('CA', tenant) && <HealthWarning />}
      <View style={styles.stage}>
        {renderLazyContent && (
          <StoryListItem
            assetsFolderName={storyFolder(category)}
            minRequiredVideoCount={items.length}
            wordsOf={({ src }) => storyWords(items, src)}
            initialIndex={firstUnseen(items, seenStories)}
            renderHeader={HeaderSpace}
            progressContainerStyle={styles.progress}
            renderCTA={() =>
              action ? (
                <View style={styles.action}>
                  <QeloButton onPress={followAction}>{analytics?.['dtm-2'] ?? 'DISCOVER MORE'}</QeloButton>
                </View>
              ) : null
            }
            onStoryView={(shown) => {
              // Sets the id first for this screen's own lookup; without it the button would keep
              // the action of the previous story.
              setStoryId(storyIdOf(shown.src));
              onStoryView(shown);
            }}
            onComplete={close}
          />
        )}
        <StoryHeader {...props} onClose={close} />
      </View>
    </View>
  );
}

/**
 * Reserves room inside the player for StoryHeader, which floats and takes none itself. Before
 * scaling, 109 against the header's 70 leaves 39 below it, so change the two heights together.
 */
const HeaderSpace = () => <View style={styles.headerSpace} />;

type StoryHeaderProps = Pick<QeloWorldStoryProps, 'categoryImage' | 'title'> & { onClose: () => void };

/**
 * An empty categoryImage falls back to the brand icon just like a missing one. The picture is
 * hidden from screen readers because the title beside it already names the category.
 */
function StoryHeader({ categoryImage, title, onClose }: StoryHeaderProps) {
  const words = useSpokenWords();
  return (
    <View style={styles.header}>
      {categoryImage ? (
        <Image source={{ uri: categoryImage }} resizeMode="contain" style={styles.icon} aria-hidden />
      ) : (
        <View style={[styles.icon, styles.plainIcon]}>
          <QORIcon name="qelo-brand-plain" size={ScaledValue(20)} color={colors.white} />
        </View>
      )}
      <Text role="heading" aria-level={1} numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <TouchableOnce onPress={onClose} hitSlop={10} aria-label={words.close}>
        <QORIcon name="close" size={ScaledValue(18)} color={colors.white} />
      </TouchableOnce>
    </View>
  );
}

/**
 * Shared by width, height and radius; half of it as the radius gives a circle.
 */
const ICON = ScaledValue(45);

/**
 * The header background appends 99 to xoltBlack, which presupposes a six-digit hex colour: 99 is
 * then the alpha, 153 of 255 or 60 percent, and lets the story shine through.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.xoltBlack },
  stage: { flex: 1 },
  headerSpace: { height: ScaledValue(109) },
  progress: { marginTop: 0 },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: ScaledValue(70),
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(14),
    paddingHorizontal: ScaledValue(22),
    backgroundColor: `${colors.xoltBlack}99`,
  },
  icon: { width: ICON, height: ICON, borderRadius: ICON / 2 },
  plainIcon: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'rgba(255, 255, 255, 0.25)',
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
  },
  title: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(15),
    color: colors.white,
    textTransform: 'uppercase',
  },
  action: {
    position: 'absolute',
    left: ScaledValue(27),
    right: ScaledValue(27),
    bottom: ScaledValue(40),
  },
});
