/*
 * Asks for the vault PIN, has the backend check it, and on success starts the export of the chosen
 * data. The PIN and the state of the check live here, while the progress of the export comes from
 * useDataExport as a phase. That phase selects which of three covers lies over the screen: busy,
 * saved or failed. Leaving a cover goes through reset, which also resets the PIN field by way of
 * the callback given to the hook.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { showAlert } from '#app/design/feedback/alerts';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { PINChooser, type PINChooserHandle, type PinInputValues } from '#app/design/fields/PINChooser';
import { BusyDrawing } from '#app/design/icons/BusyDrawing';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { bodyText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { abortRequest } from '#app/services/backend/requests';
import { pinValidate } from '#app/services/backend/vault';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { Navigation } from '#platform/navigation';
import { DoneSign, FailedSign } from '../dataExport/ExportSigns';
import type { ExportDateRange } from '../dataExport/exportDateRange';
import type { ExportType } from '../dataExport/exportTypes';
import { ExportCover } from './ExportCover';
import { buildExportRequest } from './exportRequest';
import { useDataExport } from './useDataExport';

/**
 * The range and the types are chosen before this screen opens; here they are just passed on to
 * buildExportRequest.
 */
type MyAccountVaultPinProps = ScreenProps & {
  currentDateRange: ExportDateRange;
  exportTypes: ExportType[];
  /** The screen to return to with the file. */
  myAccountComponentId: string;
};

const analytics = new AnalyticsHelper();

/** Makes sure that it is the user who asks, then collects their data and saves it on the phone. */
export function MyAccountVaultPin({
  componentId,
  aemData,
  currentDateRange,
  exportTypes,
  myAccountComponentId,
}: MyAccountVaultPinProps) {
  // Holds either a whole PIN or an empty string, never a part of one. The start button relies on
  // this, as it is enabled by any non-empty value.
  const [PIN, setPIN] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const [isChecking, setIsChecking] = useState(false);
  const pinChooser = useRef<PINChooserHandle>(null);
  const lifetime = useLifetime();
  // The callback reads the ref when it is called, not when it is created, so it still reaches the
  // field although the hook keeps the callback of the first render for its alert.
  const { phase, start, reset } = useDataExport(aemData, () => pinChooser.current?.reset());

  useEffect(() => analytics.logFirebaseEventScreenView(Events.DOWNLOAD_DATA_PIN_VERIFICATION), []);

  // Joins the digits once every place is filled: 1, 2, 3 and a blank give '', while 1, 2, 3 and 4
  // give '1234'. Any edit also takes away the error of the last attempt.
  const changePIN = (values: PinInputValues) => {
    const digits = Object.values(values);
    const isWhole = !digits.some(isNullOrWhiteSpace);
    setIsInvalid(false);
    setPIN(isWhole ? digits.join('') : '');
    if (isWhole) analytics.logFirebaseEventFormChanged(Events.PIN);
  };

  // Marks the PIN as wrong and empties it, which disables the start button until a whole PIN has
  // been entered again.
  const refuse = () => {
    analytics.logCustomEvent(Events.VAULT_PIN_FAILURE);
    setIsInvalid(true);
    setPIN('');
  };

  // Runs the check and then takes one of three ways: an alert if there is no session or no answer,
  // a refusal if the backend says no, or the start of the export.
  const performValidation = async () => {
    if (isChecking) return;
    analytics.logFirebaseEventClick(Events.START_DOWNLOAD);
    Keyboard.dismiss();
    setIsChecking(true);
    const [session] = await getUser();
    // Only a result code of 0 counts as a correct PIN. An answer that carries no result gives
    // undefined, which is not 0, and so is refused as well.
    const [answer] = await pinValidate(PIN, session?.tenantUserId ?? '');
    // Fetched before the outcome is looked at, so the devices are at hand when the export request
    // is built.
    const devices = await new DeviceHelper().getAll();
    // The user may have left during the three waits above. Stopping here keeps a closed screen
    // from showing an alert or starting an export.
    if (lifetime.aborted) return;
    setIsChecking(false);
    // Without an answer nobody has looked at the PIN.
    if (!session || !answer) showAlert();
    else if (answer.result?.code !== 0) refuse();
    else {
      analytics.logCustomEvent(Events.VAULT_PIN_SUCCESS);
      // Not awaited, since progress and failure come back through phase. The button is free again
      // by now and the cover takes over.
      void start(buildExportRequest(session, devices, exportTypes, currentDateRange));
    }
  };

  // Offered while the export is being prepared or saved, when a request may still be running. That
  // is why it also calls abortRequest, unlike the two endings below.
  const cancel = () => {
    reset();
    abortRequest();
  };
  const acknowledgeFailure = () => {
    analytics.logFirebaseEventClick(Events.CLOSE_DOWNLOAD_FAILED);
    reset();
  };
  // Resets first, so that the cover is gone when the stack goes back past the screens in between
  // to myAccountComponentId.
  const finish = () => {
    reset();
    void Navigation.popTo(myAccountComponentId);
  };

  // The key doubles as the second argument of the label lookup, so a text and its fallback cannot
  // drift apart.
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key], key);
  const buttonOf = (key: keyof typeof aemData) => getAemRawCtaItemLabel(aemData[key]);
  const title = getAemRawHeaderLabel(
    aemData.DOWNLOAD_DATA_VAULT_PIN_HEADLINE,
    'DOWNLOAD_DATA_VAULT_PIN_HEADLINE',
  );
  // The error 'DOWNLOAD' selects the text about missing data; any other error gets the general
  // one. useDataExport makes the same distinction for its screen views, so change both together.
  const hasNoData = phase.name === 'failed' && phase.error === 'DOWNLOAD';

  // The three covers stay mounted and differ in visible. As the phase has one name at a time, at
  // most one of them shows.
  return (
    <RectView src={ImageAssets.bg_rect_panel}>
      <Header title={title} onPressLeft={() => void Navigation.pop(componentId)} />
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <HTMLParser textStyle={styles.text} boldTextStyle={styles.bold}>
          {textOf('DOWNLOAD_DATA_VAULT_PIN_SUBTITLE')}
        </HTMLParser>
        <PINChooser
          ref={pinChooser}
          label={textOf('DOWNLOAD_DATA_VAULT_ENTER_PIN_TITLE')}
          invalid={isInvalid}
          onChange={changePIN}
        />
        {isInvalid && (
          <InfoPrompt type={PromptTypes.Error}>{textOf('DOWNLOAD_DATA_VAULT_PIN_ERROR')}</InfoPrompt>
        )}
      </ScrollView>
      <CtaButtonsContainer>
        <Button
          disabled={!PIN}
          loading={isChecking}
          onPress={performValidation}
          accessibilityLabel={buttonOf('DOWNLOAD_DATA_BTN_START_DOWNLOAD')}
        >
          {buttonOf('DOWNLOAD_DATA_BTN_START_DOWNLOAD')}
          <QORIcon
            name="download"
            size={16}
            color={PIN ? colors.xoltBlack : colors.grey}
            style={styles.icon}
          />
        </Button>
      </CtaButtonsContainer>
      <ExportCover
        visible={phase.name === 'preparing' || phase.name === 'saving'}
        sign={<BusyDrawing size={75} />}
        title={textOf('DOWNLOAD_DATA_PREPARING_TITLE')}
        subtitle={textOf('DOWNLOAD_DATA_PREPARING_SUBTITLE')}
        onClose={cancel}
      />
      <ExportCover
        visible={phase.name === 'saved'}
        sign={<DoneSign />}
        title={textOf('DOWNLOAD_DATA_COMPLETE_TITLE')}
        subtitle={textOf('DOWNLOAD_DATA_COMPLETE_SUBTITLE')}
        button={{ label: buttonOf('DOWNLOAD_DATA_BTN_DISMISS'), onPress: finish }}
      />
      <ExportCover
        visible={phase.name === 'failed'}
        sign={<FailedSign />}
        title={textOf('DOWNLOAD_DATA_FAILED_TITLE')}
        subtitle={textOf(hasNoData ? 'DOWNLOAD_DATA_FAILED_EMPTY' : 'DOWNLOAD_DATA_FAILED_ERROR')}
        button={{ label: buttonOf('DOWNLOAD_DATA_BTN_CLOSE'), onPress: acknowledgeFailure }}
      />
    </RectView>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { rowGap: ScaledValue(28), padding: ScaledValue(27) },
  text: bodyText,
  bold: { fontFamily: fontFamilies.MontserratSemiBold, textDecorationLine: 'underline' },
  icon: { marginLeft: 8 },
});
