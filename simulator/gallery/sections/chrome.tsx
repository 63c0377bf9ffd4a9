/*
 * Shows headers, titles, health notices and the button container one below the other, and a
 * scrolling health page by itself. HealthPage is a section apart, so that its scroll view does not
 * sit inside the one of Chrome.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { HealthBanner, HealthWarning } from '#app/design/chrome/HealthBands';
import { HealthScrollView } from '#app/design/chrome/HealthScrollView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { Sample } from '../specimen';

/**
 * Counts from 1 for the reader; the texts differ, so they also serve as keys.
 */
const cards = Array.from({ length: 12 }, (_, index) => `Card ${index + 1}`);
/**
 * Lets the headers have handlers for their buttons without going anywhere.
 */
const nothing = () => undefined;

export function Chrome() {
  return (
    <ScrollView contentContainerStyle={styles.list}>
      <Header onPressLeft={nothing} />
      <Header title="Device settings" onPressLeft={nothing} onPressRight={nothing} />
      <Header
        title="Cloud control"
        onPressLeft={nothing}
        leftIconPlay
        tutorialLabel="Tutorial"
        onPressRight={nothing}
      />
      <HeaderHome />
      <SectionTitle>{'Choose your <b>device</b>'}</SectionTitle>
      <HealthBanner
        title="This product contains nicotine"
        subtitle="which is a highly addictive substance."
      />
      <HealthWarning />
      <CtaButtonsContainer>
        <QeloButton>Continue</QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary}>Not now</QeloButton>
      </CtaButtonsContainer>
    </ScrollView>
  );
}

/**
 * With padding and margin a card takes at least 104 points, so twelve need 1248 and the page has
 * something to scroll on a phone.
 */
export function HealthPage() {
  return (
    <HealthScrollView isWarning>
      {cards.map((card) => (
        <View key={card} style={styles.card}>
          <Sample>{card}</Sample>
        </View>
      ))}
    </HealthScrollView>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  card: { margin: 12, padding: 40, borderRadius: 12, backgroundColor: '#00000066' },
});
