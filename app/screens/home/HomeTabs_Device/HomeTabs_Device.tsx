import { StyleSheet } from 'react-native';
import { HeaderHome, RectView } from '#app/design/catalogue';
import { ImageAssets } from '#app/design/images/ImageAssets';
import type { ScreenProps } from '#app/navigation/screenProps';
import { TutorialHome } from '../stories/tutorials';

const STORY_COUNT = 4;

/** The device tab, which shows what a device can do until one is paired. */
export function HomeTabs_Device({ tenant }: ScreenProps) {
  return (
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme style={styles.tab}>
      <TutorialHome minRequiredVideoCount={STORY_COUNT} />
      <HeaderHome tenant={tenant} headerProps={{ isAbsolute: true, onPressLeft: undefined }} />
    </RectView>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
