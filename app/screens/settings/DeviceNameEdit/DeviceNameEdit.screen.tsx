/*
 * Holds the text being edited, its fault and the saving state, and leaves drawing the field to
 * DeviceNameCustomization. Edits run through findNameFault, and the save button opens once
 * something has been edited and no fault is left. Saving goes through renameDevice, which tells
 * the device where that applies and then updates the store. Success pops the screen; failure opens
 * a sheet, or an alert if the screen has gone by then.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { showAlert } from '#app/design/feedback/alerts';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, ERROR_LINE, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { DeviceNameCustomization } from './DeviceNameCustomization';
import { findNameFault, type NameFault } from './nameRule';
import { renameDevice } from './renameDevice';

/** Gives a device another name. */
export function DeviceNameEdit({
  componentId,
  tenant,
  aemData,
  deviceAddress,
}: ScreenProps & { deviceAddress: string }) {
  const device = useDevice(deviceAddress);
  const isReachable = useReachable(device);
  // The stored name is only the starting value, so a later change of the record does not replace
  // what the user is typing. Without a record the field starts empty.
  const [name, setName] = useState(device?.deviceName ?? '');
  // Filled by edits only, so an empty starting name shows no error before the user has touched it.
  const [fault, setFault] = useState<NameFault | null>(null);
  // Raised by the first edit and not lowered again: typing a letter and deleting it still counts
  // as a change.
  const [isChanged, setIsChanged] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const failure = useRef<BottomSliderHandle>(null);
  const lifetime = useLifetime();
  // Worked out up here because the sheet and the alert show the same text.
  const failureText = getAemRawTextLabel(aemData.DEVICE_SETT_ADV_NAME_DEVICE_SETTINGS_FAIL);

  // A faulty text is stored as well, so the field keeps showing the character that the prompt
  // complains about. The fault is set together with the text, which keeps the prompt and the
  // button in step with the field.
  const change = (text: string) => {
    new AnalyticsHelper().logFirebaseEventFormChanged(Events.DEVICE_SETTINGS_DEVICE_NAME);
    const found = findNameFault(text);
    if (found) new AnalyticsHelper().logFirebaseEventValidationError('name', found.error);
    setFault(found);
    setIsChanged(true);
    setName(text);
  };

  const save = async () => {
    new AnalyticsHelper().logFirebaseEventClick('save');
    // Once isSaving has rendered as true, a further press is still logged as a click but starts no
    // second rename.
    if (isSaving) return;
    setIsSaving(true);
    // The answer is false for a missing or disconnected device as well as for one that did not
    // take the name, so these cases share the failure path below. The field is locked during the
    // wait.
    const isRenamed = await renameDevice(tenant, device, name);
    setIsSaving(false);
    if (isRenamed) {
      new AnalyticsHelper().logCustomEvent(Events.DEVICE_NAME_CHANGE_SUCCESS);
      // The wait can outlast the screen, so the pop happens only while the screen is still there.
      // The success event is logged either way.
      if (!lifetime.aborted) void Navigation.pop(componentId);
      return;
    }
    new AnalyticsHelper().logFirebaseEventScreenView('device_settings_error');
    new AnalyticsHelper().logCustomEvent(Events.DEVICE_NAME_CHANGE_FAILURE);
    // The sheet is part of this screen and can show only as long as the screen lives. After that,
    // the alert brings the same title and text, so the user still learns that the rename failed.
    if (!lifetime.aborted) return failure.current?.show();
    showAlert(getAemRawHeaderLabel(aemData.DEVICE_SETT_HEADER), failureText, [
      { text: getAemRawCtaItemLabel(aemData.DEVICE_SETT_ADV_NAME_BTN_CONTINUE), style: 'cancel' },
    ]);
  };

  // The field needs a reachable device, but the button does not look at that: if the connection
  // drops after typing, a press leads to renameDevice, which reports the failure. Taps are
  // persisted as "handled" so that a control in the scroll view gets the first tap while the
  // keyboard is open.
  return (
    <RectView dynamicTheme>
      <Header
        title={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_NAME)}
        onPressLeft={() => void Navigation.pop(componentId)}
      />
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <DeviceNameCustomization
          aemData={aemData}
          tenant={tenant}
          deviceAddress={device?.deviceAddress}
          name={name}
          fault={fault}
          isEditable={isReachable && !isSaving}
          onChangeText={change}
        />
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={!isChanged || fault !== null} loading={isSaving} onPress={() => void save()}>
          {getAemRawCtaItemLabel(aemData.DEVICE_SETT_BTN_SAVE_CHANGES)}
        </QeloButton>
      </CtaButtonsContainer>
      <NoticeSheet
        ref={failure}
        title={getAemRawHeaderLabel(aemData.DEVICE_SETT_HEADER)}
        onDismissed={LastScreenHolder.resetToPrevious}
        buttons={
          <QeloButton onPress={() => failure.current?.hide()}>
            {getAemRawCtaItemLabel(aemData.DEVICE_SETT_ADV_NAME_BTN_CONTINUE)}
          </QeloButton>
        }
      >
        <View style={styles.badge}>
          <QORIcon name="close" size={ScaledValue(32)} color={colors.white} />
        </View>
        <Text style={noticeTexts.text}>{failureText}</Text>
      </NoticeSheet>
    </RectView>
  );
}

/**
 * The badge is a circle because its radius of 40 is half of its side of 80.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { padding: ScaledValue(27) },
  badge: {
    width: ScaledValue(80),
    height: ScaledValue(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: ERROR_LINE,
    borderRadius: ScaledValue(40),
  },
});
