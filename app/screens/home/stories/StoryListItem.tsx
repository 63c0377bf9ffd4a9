/*
 * Plays a folder's stories over the whole view, with progress bars on top and two press zones for
 * going back and on. useStories supplies the list, and a spinner stands in while it is empty. A
 * story's length stays null until its picture has loaded or its film has reported how long it is;
 * that value then starts both the timer and the running bar. Timer and Next press both end in
 * showNext, which moves on, wraps round or calls onComplete. Each move goes through show, which
 * clears the length before the next story starts.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  ActivityIndicator,
  Image,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import type { AemData } from '#app/content/aemData';
import { filmWords } from '#app/content/downloads/AEMAssetsDownloader';
import { getAemRawTextLabel } from '#app/content/labels';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Video } from '#platform/media';
import type { Story } from './readStories';
import { StoryProgress } from './StoryProgress';
import { useStories } from './useStories';

/**
 * Counted from the moment the picture has finished loading, so a slow load does not shorten it.
 */
const PICTURE_MS = 3000;

type StoryListItemProps = {
  /** A folder of the app's private files. */
  assetsFolderName?: string;
  /** Nothing is played before so many files are there. */
  minRequiredVideoCount?: number;
  /**
   * Counts from zero and is read at mount only; later changes do not move the player.
   */
  initialIndex?: number;
  /**
   * After the last story the first follows, and onComplete is never called.
   */
  loop?: boolean;
  /** Labels the halves that lead back and on. */
  showWizard?: boolean;
  aemData?: AemData;
  visibleViewportHeight?: number;
  progressContainerStyle?: StyleProp<ViewStyle>;
  analyticsTopic?: string;
  /** Steps are reported only while this screen is in front. */
  analyticsScreen?: string;
  /**
   * Also drawn while the files are awaited, unlike renderCTA, which appears with the stories.
   */
  renderHeader?: () => ReactNode;
  renderCTA?: () => ReactNode;
  /** What the film or picture says, for those who don't see it. */
  wordsOf?: (story: Story) => string | undefined;
  /**
   * Called once a story's length is known, not when it is merely mounted.
   */
  onStoryView?: (story: Story) => void;
  /**
   * Called on going on from the last story, by timer or by press; the index stays where it is.
   */
  onComplete?: () => void;
};

/** Plays the films and pictures of a folder one after the other. */
export function StoryListItem({
  assetsFolderName,
  minRequiredVideoCount,
  initialIndex = 0,
  loop = false,
  showWizard = false,
  aemData,
  visibleViewportHeight,
  progressContainerStyle,
  analyticsTopic = '',
  analyticsScreen,
  renderHeader,
  renderCTA,
  wordsOf = ({ src }) => filmWords(src),
  onStoryView,
  onComplete,
}: StoryListItemProps) {
  const stories = useStories(assetsFolderName, minRequiredVideoCount);
  const words = useSpokenWords();
  // Each showing counts anew, so that a single looping story starts again too.
  const [{ index, showing }, setPlace] = useState({ index: initialIndex, showing: 0 });
  // In milliseconds; null means that the story in front has not begun, so neither timer nor bar
  // runs.
  const [duration, setDuration] = useState<number | null>(null);
  const story = stories[index];
  const spoken = story && wordsOf(story);

  // Clearing the length together with the move matters: otherwise the new story would start at
  // once with the old one's time. The raised showing also serves as key, so the film or picture is
  // mounted afresh even when the index stays the same.
  const show = (next: number) => {
    setDuration(null);
    setPlace({ index: next, showing: showing + 1 });
  };

  // With three stories and loop, index 2 leads to 3 % 3 = 0; without loop it calls onComplete. The
  // empty list is turned away first, as a remainder by zero would make the index NaN.
  const showNext = () => {
    if (stories.length === 0) return;
    if (loop) show((index + 1) % stories.length);
    else if (index < stories.length - 1) show(index + 1);
    else if (index === stories.length - 1) onComplete?.();
  };

  const pressNext = () => {
    new AnalyticsHelper().logFirebaseEventClick('next');
    showNext();
  };

  // On the first story the press is logged but leads nowhere, even with loop.
  const pressPrevious = () => {
    new AnalyticsHelper().logFirebaseEventClick('previous');
    if (index > 0) show(index - 1);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: one report a step.
  useEffect(() => {
    // Runs at mount and whenever the index changes, so a single looping story is reported once. A
    // step passed while another screen is in front is not reported later.
    if (analyticsScreen && CurrentScreenHolder.get()?.componentName !== analyticsScreen) return;
    new AnalyticsHelper().logFirebaseEventTutorial(analyticsTopic, index + 1);
  }, [index]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a running story is not started again by a render.
  useEffect(() => {
    // Runs when the length becomes known and again when show clears it. The timer may keep the
    // showNext of this render, because a move to another index changes showing and replaces the
    // timer.
    if (duration === null || !story) return;
    onStoryView?.(story);
    const timer = setTimeout(showNext, duration);
    // Stops the timer on a press or on unmounting; otherwise a press just before the end would be
    // followed by a second step.
    return () => clearTimeout(timer);
  }, [duration, showing]);

  if (stories.length === 0) {
    return (
      <View style={[styles.waiting, { height: visibleViewportHeight ?? '100%' }]}>
        <ActivityIndicator size="small" color={colors.warmYellow} aria-label={words.loading} />
        <View style={styles.waitingHeader}>{renderHeader?.()}</View>
      </View>
    );
  }

  // The film or picture comes first and fills the view, so header, bars and zones lie above it.
  // The zones have spoken labels only without showWizard, as the visible text names them
  // otherwise.
  return (
    <View style={visibleViewportHeight ? { height: visibleViewportHeight } : styles.whole}>
      {story?.type === 'video' && (
        <Video
          key={showing}
          source={{ uri: story.src }}
          style={StyleSheet.absoluteFill}
          resizeMode="cover"
          muted
          accessibilityLabel={spoken}
          onProgress={({ seekableDuration }) => {
            // Progress is reported repeatedly, but only the first positive length counts. It comes
            // in seconds: 12.5 becomes 12500 ms.
            if (duration === null && seekableDuration > 0) setDuration(seekableDuration * 1000);
          }}
        />
      )}
      {story?.type === 'image' && (
        <Image
          key={showing}
          source={{ uri: story.src }}
          style={StyleSheet.absoluteFill}
          resizeMode="cover"
          aria-label={spoken}
          onLoadEnd={() => setDuration(PICTURE_MS)}
        />
      )}
      {renderHeader?.()}
      <StoryProgress
        count={stories.length}
        index={index}
        duration={duration}
        style={progressContainerStyle}
      />
      <View style={styles.zones}>
        <Pressable
          role="button"
          aria-label={showWizard ? undefined : words.previous}
          onPress={pressPrevious}
          style={styles.zone}
        >
          {showWizard && (
            <Text style={styles.label}>{getAemRawTextLabel(aemData?.HOME_LABEL_BACK).toUpperCase()}</Text>
          )}
        </Pressable>
        <Pressable
          role="button"
          aria-label={showWizard ? undefined : words.next}
          onPress={pressNext}
          style={styles.zone}
        >
          {showWizard && (
            <Text style={[styles.label, styles.atEnd]}>
              {getAemRawTextLabel(aemData?.HOME_LABEL_NEXT).toUpperCase()}
            </Text>
          )}
        </Pressable>
      </View>
      {renderCTA?.()}
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', justifyContent: 'center' },
  waitingHeader: { position: 'absolute', top: 0, left: 0, right: 0 },
  whole: { flex: 1 },
  zones: { flex: 1, flexDirection: 'row' },
  zone: { flex: 1, justifyContent: 'center', paddingHorizontal: ScaledValue(22) },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
    textAlign: 'left',
  },
  atEnd: { textAlign: 'right' },
});
