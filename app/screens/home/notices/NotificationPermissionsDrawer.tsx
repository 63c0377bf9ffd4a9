/*
 * Draws the two sheets that remind the user of switched-off notifications, both built on BellSheet
 * with the same title and bell. The first leads to the phone's settings or, for a later reminder,
 * opens the second through snoozeRef. The answers given there are stored by notificationReminder
 * and decide when its check asks for the reminder again. Each sheet is shown from outside through
 * its ref.
 */
import { type ReactNode, type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, ScaledValue } from '#app/design/tokens';
import { permissions } from '#platform/permissions';
import { remindInTwoWeeks, remindNoMore } from './notificationReminder';

type DrawerProps = { aemData: AemData; ref?: Ref<BottomSliderHandle> };

/** Tells that the phone keeps the app's notifications back, and leads to the switch. */
export function NotificationPermissionsDrawer({
  aemData,
  snoozeRef,
  ref,
}: DrawerProps & { snoozeRef: RefObject<BottomSliderHandle | null> }) {
  const sheet = useRef<BottomSliderHandle>(null);
  // Passes the sheet's own handle on, because the parent needs it for show and this component for
  // hide. React attaches child refs before this runs, so sheet.current is already set when it is
  // read, once per mount.
  useImperativeHandle(ref, () => sheet.current as BottomSliderHandle, []);

  // Nothing is stored at this point: the wait changes only when the second sheet is answered.
  const remindLater = () => {
    snoozeRef.current?.show();
    sheet.current?.hide();
  };

  return (
    <BellSheet
      ref={sheet}
      aemData={aemData}
      message={getAemRawTextLabel(aemData.HOME_NOTIF_DISABLED_ANDROID)}
      buttons={
        <>
          <QeloButton onPress={permissions.openAppSettings}>
            {getAemRawCtaItemLabel(aemData.HOME_BTN_ANDROID_SETTINGS)}
          </QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={remindLater}>
            {getAemRawCtaItemLabel(aemData.HOME_BTN_REMIND_LATER)}
          </QeloButton>
        </>
      }
    />
  );
}

/** Asks when to speak of it again. */
export function NotificationPermissionsSnoozedDrawer({ aemData, ref }: DrawerProps) {
  const sheet = useRef<BottomSliderHandle>(null);
  useImperativeHandle(ref, () => sheet.current as BottomSliderHandle, []);

  // Builds the press handler for an answer: it waits for the store call and then hides the sheet.
  // If that call rejects, the sheet stays open.
  const answer = (store: () => Promise<unknown>) => async () => {
    await store();
    sheet.current?.hide();
  };

  // The first answer stores the present time and the snoozed flag, which makes isReminderDue wait
  // 15 days from now; the second stores -1, for which it is never due.
  return (
    <BellSheet
      ref={sheet}
      aemData={aemData}
      message={getAemRawTextLabel(aemData.HOME_WANT_CHANGE_SETT_CONTENT)}
      buttons={
        <>
          <QeloButton onPress={answer(remindInTwoWeeks)}>
            {getAemRawCtaItemLabel(aemData.HOME_BTN_REMIND_TWO_WEEKS)}
          </QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={answer(remindNoMore)}>
            {getAemRawCtaItemLabel(aemData.HOME_BTN_SHOW_AGAIN)}
          </QeloButton>
        </>
      }
    />
  );
}

type BellSheetProps = DrawerProps & { message: string; buttons: ReactNode };

const BellSheet = ({ aemData, message, buttons, ref }: BellSheetProps) => (
  <NoticeSheet
    ref={ref}
    title={getAemRawHeaderLabel(aemData.HOME_HEADER_CHECK_ANDROID_NOTIF_SETT)}
    buttons={buttons}
  >
    <View>
      <QORIcon name="bell" size={ScaledValue(48)} color={colors.white} />
      <View style={styles.dot} />
    </View>
    <Text style={noticeTexts.text}>{message}</Text>
  </NoticeSheet>
);

/**
 * Serves as width and height, and half of it as radius, which turns the square into a round dot.
 */
const DOT = ScaledValue(14);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 0,
    right: ScaledValue(4),
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
    backgroundColor: '#E53237',
  },
});
