/*
 * Puts a title bar around tutorial films and finds out from the app configuration whether they are
 * the user's first. The films are rendered only once that answer is there. Leaving the frame
 * stores that the first time is over.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '#app/design/catalogue';
import { appear } from '#app/design/motion/motion';
import { colors } from '#app/design/tokens';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { useBackKey } from '#app/navigation/useBackKey';
import { runAfterInteractions } from '#platform/interactions';
import { splash } from '#platform/splash';

type TutorialFrameProps = {
  componentId: string;
  title: string;
  /**
   * Called for the close sign and the back key alike; the frame itself does not navigate.
   */
  onClose: () => void;
  /** The films; first-time users are shown how to move between them. */
  renderStories: (isFirstTime: boolean) => ReactNode;
};

/** The frame of a tracker's films. Whoever has closed one tutorial knows how they all work. */
export function TutorialFrame({ componentId, title, onClose, renderStories }: TutorialFrameProps) {
  // Null means not read yet, which keeps the films from starting with the wrong answer.
  const [isFirstTime, setIsFirstTime] = useState<boolean | null>(null);

  useBackKey(componentId, () => {
    onClose();
    return true;
  });
  useEffect(() => {
    splash.hide();
    // Cancelling stops a callback that has not begun; this flag covers a configuration read
    // already under way when the frame goes.
    let isLeft = false;
    const opening = runAfterInteractions(async () => {
      const [config] = await getAppConfig();
      // A missing configuration or value counts as the first time.
      if (!isLeft) setIsFirstTime(config?.isFirstTimeTutorial ?? true);
    });
    return () => {
      isLeft = true;
      opening.cancel();
      void setAppConfig({ isFirstTimeTutorial: false });
    };
  }, []);

  return (
    <View style={styles.screen}>
      <Header title={title || ' '} rightIconConfig={{ name: 'close' }} onPressRight={onClose} />
      {isFirstTime !== null && <View style={styles.stories}>{renderStories(isFirstTime)}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  stories: { flex: 1, ...appear(150) },
});
