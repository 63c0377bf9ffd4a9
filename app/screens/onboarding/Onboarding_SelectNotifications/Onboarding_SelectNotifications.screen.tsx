/*
 * Shows the kinds of notification a market offers as toggles, and writes the choices when the user
 * presses the button. Skeletons stand in while the state is null; once the screen has appeared,
 * the grouped preferences take their place, all switched off. A toggle changes local state only.
 * The save flattens the groups, hands them to saveNotificationChoices, and then either shows the
 * root or an alert after which the user can try again.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { showAlert } from '#app/design/feedback/alerts';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { Toggle } from '#app/design/pickers/Toggle';
import { groupHeading } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { showRoot } from '#app/foundation/roots';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import {
  groupNotifications,
  type NotificationChoice,
  type NotificationGroup,
  toggleChoice,
} from './notificationChoices';
import { saveNotificationChoices } from './saveNotificationChoices';

/**
 * Field names for analytics, looked up by the command of a choice. A command without an entry
 * gives undefined as the name, and its toggle works all the same.
 */
const fieldNames: Partial<Record<string, string>> = {
  [CustomerProperties.DEVICEERROR]: 'device_errors',
  [CustomerProperties.DEVICECONNECTION]: 'device_status',
  [CustomerProperties.FIRMWAREUPDATE]: 'firmware_update',
  [CustomerProperties.SUGGESTIONS]: 'suggestions',
};

/** Lets the user choose, kind by kind, which messages the app sends. */
export function Onboarding_SelectNotifications({ componentId, aemData, tenant }: ScreenProps) {
  // Null means not built yet and draws the skeletons; an empty array means built with nothing on
  // offer and draws an empty list.
  const [notifications, setNotifications] = useState<NotificationGroup[] | null>(null);
  // Set for the length of a save. It makes the button show its busy state and takes touches away
  // from the whole form.
  const [loading, setLoading] = useState(false);

  useNavigationAppear(componentId, {
    onAppear: () => {
      // The splash goes first and the list waits for running interactions, so building it does not
      // hold up the transition.
      splash.hide();
      runAfterInteractions(() =>
        setNotifications(groupNotifications(tenant.available_notification_preferences)),
      );
    },
  });

  // The value reported by the toggle goes to analytics only; the state is flipped, not set to
  // isOn. The two agree because the toggle is drawn from choice.enabled.
  const toggle = (isOn: boolean, { id, command }: NotificationChoice) => {
    new AnalyticsHelper().logFirebaseEventFormChanged(fieldNames[command], isOn);
    // The updater form works on the newest groups, so two quick toggles do not overwrite each
    // other. Null stays null.
    setNotifications((groups) => groups && toggleChoice(groups, id));
  };

  const save = async () => {
    if (loading) return;
    setLoading(true);
    // Groups with two choices and one choice become one list of three, in the order shown. Before
    // the groups are built the list is empty, which counts as saved.
    const choices = (notifications ?? []).flatMap((group) => group.choices);
    // Loading stays true on this path, so no second save can start while the root comes up.
    if (await saveNotificationChoices(choices)) {
      void showRoot();
      return;
    }
    // Pressing OK unlocks the form, not the opening of the alert. The toggles keep their state,
    // and the next press writes the whole list again.
    showAlert('An error occurred', undefined, [
      { text: 'OK', style: 'cancel', onPress: () => setLoading(false) },
    ]);
  };

  // Types, labels and descriptions come from the tenant as plain strings and serve as content
  // keys, hence the cast.
  const textOf = (key: string) => getAemRawTextLabel(aemData[key as ContentKey], key);

  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle>{getAemRawHeaderLabel(aemData.NOTIF_PREF_HEADER)}</SectionTitle>
      <View style={[styles.form, loading && styles.blocked]}>
        <ScrollView style={styles.form} contentContainerStyle={styles.content}>
          {notifications ? (
            notifications.map(({ type, choices }) => (
              <View key={type} style={styles.group}>
                <Text role="heading" aria-level={3} style={styles.groupTitle}>
                  {textOf(type)}
                </Text>
                {choices.map((choice) => (
                  <View key={choice.id} style={styles.card}>
                    <View style={styles.words}>
                      <Text style={styles.title}>{textOf(choice.label)}</Text>
                      <Text style={styles.description}>{textOf(choice.description)}</Text>
                    </View>
                    <Toggle
                      isOn={choice.enabled}
                      onToggle={(isOn) => toggle(isOn, choice)}
                      accessibilityLabel={textOf(choice.label)}
                    />
                  </View>
                ))}
              </View>
            ))
          ) : (
            <>
              <SkeletonPlaceholder width={200} height={70} style={styles.placeholder} />
              <SkeletonPlaceholder width={200} height={70} style={styles.placeholder} />
            </>
          )}
        </ScrollView>
        <CtaButtonsContainer>
          <QeloButton loading={loading} onPress={save}>
            {getAemRawCtaItemLabel(aemData.NOTIF_SAVE_BTN_CHOOSE)}
          </QeloButton>
        </CtaButtonsContainer>
      </View>
    </RectView>
  );
}

/**
 * The blocked style sits on the view around both list and button, so one entry stops touches on
 * either.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  blocked: { pointerEvents: 'none' },
  content: { padding: ScaledValue(28), rowGap: ScaledValue(28) },
  placeholder: { borderRadius: 35 },
  group: { rowGap: ScaledValue(12) },
  groupTitle: groupHeading,
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    padding: ScaledValue(16),
    borderRadius: ScaledValue(8),
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  words: { flex: 1, rowGap: ScaledValue(4) },
  title: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  description: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.lightGrey,
  },
});
