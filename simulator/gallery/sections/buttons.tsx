/*
 * Shows the buttons and text links in their variants and states, with two kinds of gradient border
 * at the end. The button types are read from their enums, so a new type appears here without an
 * edit. One press counter serves the whole page.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { NeedHelp, TouchableText } from '#app/design/buttons/TextLinks';
import { GradientBorderView } from '#app/design/gradients/GradientBackgroundView';
import { GradientBorder } from '#app/design/gradients/GradientBorder';
import { colors } from '#app/design/tokens';
import { Page, Sample, Specimen } from '../specimen';

export function Buttons() {
  // Shared by the ready buttons and the links: a press on any of them changes the text on every
  // ready QeloButton.
  const [presses, setPresses] = useState(0);
  // Counts from the latest value, so quick presses handled before a redraw are not lost.
  const press = () => setPresses((count) => count + 1);
  // The radii in the borders belong together. An inner radius of 14 within an outer 15 leaves room
  // for a line one point wide, and a radius of 34 on a square of 68 makes a full circle. Change a
  // size and its radius together.
  return (
    <Page>
      {Object.values(QeloButtonTypes).map((type) => (
        <Specimen key={type} name={`QeloButton ${type}: ready, at work, disabled`}>
          <View style={{ gap: 10 }}>
            <QeloButton buttonType={type} onPress={press}>
              {presses ? `Pressed ${presses} times` : 'Continue'}
            </QeloButton>
            <QeloButton buttonType={type} loading>
              Continue
            </QeloButton>
            <QeloButton buttonType={type} disabled>
              Continue
            </QeloButton>
          </View>
        </Specimen>
      ))}
      {Object.values(ButtonTypes).map((type) => (
        <Specimen key={type} name={`Button ${type}`}>
          <Button type={type} onPress={press}>
            {type === ButtonTypes.PrimarySmall ? 'Sync' : 'Update now'}
          </Button>
        </Specimen>
      ))}
      <Specimen name="Button disabled, at work">
        <View style={{ gap: 10 }}>
          <Button disabled>Update now</Button>
          <Button loading>Update now</Button>
        </View>
      </Specimen>
      <Specimen name="Text links">
        <NeedHelp onPress={press}>Need help?</NeedHelp>
        <TouchableText onPress={press}>I have forgotten my password</TouchableText>
      </Specimen>
      <Specimen name="GradientBorderView, GradientBorder">
        <GradientBorderView
          colors={['#E48318', '#EEB300', '#ffffff22']}
          useDynamicAngle
          style={{ borderRadius: 15, marginBottom: 10 }}
        >
          <View style={{ padding: 20, borderRadius: 14, backgroundColor: colors.xoltBlack }}>
            <Sample>One point wide</Sample>
          </View>
        </GradientBorderView>
        <GradientBorder
          gradientProps={{ colors: [colors.mint, colors.darkMint] }}
          borderWidth={4}
          borderRadius={34}
          style={{ width: 68, height: 68, alignItems: 'center', justifyContent: 'center' }}
        >
          <Sample>4</Sample>
        </GradientBorder>
      </Specimen>
    </Page>
  );
}
