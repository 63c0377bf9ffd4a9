/*
 * Covers the panel with a notice that the device needs new firmware, and offers a button to start
 * the update. It holds no state and does not update anything itself: a press is logged and then
 * passed to the host through onUpdate. The text scrolls in its own area while the button stays
 * outside it, so the button remains in reach when the text is long.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { gateTexts } from '#app/screens/tracking/gates/OptInPage';
import { figure } from '#app/screens/tracking/trackerLooks';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

type UsageAlertsFirmwareAlertProps = { aemData: AemData; onUpdate: () => void };

/** Takes the place of the limit while the device needs new firmware before it can watch one. */
export function UsageAlertsFirmwareAlert({ aemData, onUpdate }: UsageAlertsFirmwareAlertProps) {
  // The empty dependency list logs the view once for each time the notice is mounted, not again
  // when the host renders with new props.
  useEffect(() => {
    new AnalyticsHelper().logFirebaseEventScreenView(Events.UA_FIRMWARE_UPDATE_REQUIRED);
  }, []);
  // The two trailing spaces keep the label apart from the download icon that follows it inside the
  // button.
  const label = `${getAemRawTextLabel(aemData.USAGE_ALERTS_BTN_UPDATE)}  `;
  // The click is logged first, so it is recorded whatever the host then does.
  const update = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.UA_FIRMWARE_UPDATE);
    onUpdate();
  };
  return (
    <View style={styles.cover}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.ring}>
          <QORIcon name="usage-reminder" size={RING / 2} color={colors.white} />
        </View>
        <Text role="heading" aria-level={2} style={styles.title}>
          {getAemRawHeaderLabel(aemData.USAGE_ALERTS_HEADER)}
        </Text>
        <Text style={gateTexts.text}>{getAemRawTextLabel(aemData.USAGE_ALERTS_FIRMWARE_UPDATE_BODY)}</Text>
      </ScrollView>
      <CtaButtonsContainer transparentBackground>
        <Button type="Warning" onPress={update}>
          {label}
          <QORIcon name="download" size={ScaledValue(16)} color={colors.white} />
        </Button>
      </CtaButtonsContainer>
    </View>
  );
}

/**
 * Declared after the component, which is fine because the component reads it only on rendering.
 * The styles below are built while the module loads, so this line has to stay above them.
 */
const RING = ScaledValue(67);

/**
 * The ring is a circle because its radius is half its side, and its icon is half as wide as well.
 * All three follow from RING, so changing that one number keeps the proportions.
 */
const styles = StyleSheet.create({
  cover: { flex: 1, backgroundColor: 'rgba(29, 29, 27, 0.95)' },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(20),
    padding: 28,
  },
  ring: {
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    borderWidth: 2,
    borderColor: colors.mint,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...figure(30), textAlign: 'center' },
});
