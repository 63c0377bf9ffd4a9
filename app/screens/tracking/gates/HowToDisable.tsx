/*
 * Shows an introduction, an optional lead and a card with three numbered steps. The texts come
 * from the caller, while the numbers and the sign beside each step are fixed here. The header and
 * the back key share one function, so both ways out run the caller's callback and then pop the
 * screen.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Card } from '#app/design/chrome/Card';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { useBackKey } from '#app/navigation/useBackKey';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { figure } from '../trackerLooks';
import { gateTexts } from './OptInPage';

type HowToDisableProps = {
  componentId: string;
  title: string;
  /**
   * Goes through the HTML parser and so may carry markup such as bold; `lead` is shown as plain
   * text.
   */
  introduction: string;
  /** Leads over to the steps. */
  lead?: string;
  /**
   * The position ties each text to its sign: the menu icon, the preferences icon, then the switch.
   * Reordered texts would stand beside the wrong picture.
   */
  steps: readonly [menu: string, preferences: string, toggle: string];
  /**
   * Runs in addition to the pop and before it; it cannot hold the screen back.
   */
  onBack?: () => void;
};

/** The way to the switch that ends a tracker. */
export function HowToDisable({ componentId, title, introduction, lead, steps, onBack }: HowToDisableProps) {
  const back = () => {
    onBack?.();
    void Navigation.pop(componentId);
    return true;
  };
  // The splash goes when the screen appears, not already when the component mounts.
  useNavigationAppear(componentId, { onAppear: splash.hide });
  useBackKey(componentId, back);
  const [menu, preferences, toggle] = steps;

  return (
    <RectView dynamicTheme>
      <Header title={title} onPressLeft={back} />
      <ScrollView contentContainerStyle={styles.content}>
        <HTMLParser textAlign="center" textStyle={gateTexts.text} boldTextStyle={styles.bold}>
          {introduction}
        </HTMLParser>
        {lead ? <Text style={gateTexts.text}>{lead}</Text> : null}
        <Card style={styles.card}>
          <Step number={1} text={menu} sign={<QORIcon name="menu-more" size={18} />} />
          <Step number={2} text={preferences} sign={<QORIcon name="app-preferences" size={18} />} />
          <Step number={3} text={toggle} sign={<SwitchedOff />} />
        </Card>
      </ScrollView>
    </RectView>
  );
}

/**
 * The least width of the number and the fixed box of the sign keep the texts of all steps in one
 * column; the text takes the remaining width and wraps there.
 */
const Step = ({ number, text, sign }: { number: number; text: string; sign: ReactNode }) => (
  <View style={styles.step}>
    <Text style={styles.number}>{`${number}.`}</Text>
    <View style={styles.sign}>{sign}</View>
    <Text style={styles.text}>{text}</Text>
  </View>
);

/**
 * A picture of a switch, not a control. The track of 28 by 16 with a padding of 2 leaves 24 by 12
 * inside, so the thumb of 12 fills the height and rests at the starting end, which reads as off.
 */
const SwitchedOff = () => (
  <View style={styles.track}>
    <View style={styles.thumb} />
  </View>
);

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    rowGap: ScaledValue(20),
    paddingTop: ScaledValue(60),
    paddingBottom: 40,
    paddingHorizontal: ScaledValue(28),
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
  card: { marginTop: ScaledValue(8) },
  step: { flexDirection: 'row', alignItems: 'center', columnGap: 14, padding: 16 },
  number: { ...figure(18), minWidth: 22 },
  sign: {
    width: 40,
    height: 40,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
  },
  text: { ...gateTexts.text, flex: 1, textAlign: 'left' },
  track: { width: 28, height: 16, borderRadius: 8, padding: 2, backgroundColor: colors.darkGrey },
  thumb: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.white },
});
