/*
 * Draws the dialogue that takes a user through removing or resetting one device, as a sheet whose
 * content and buttons depend on the current step. Step, device name and percentage come from
 * `control`; presses go back to it as `proceed`, `start`, `checkBond` or `cancel`, and its next
 * change of state draws the next view. The one thing kept here is the tick with which the user
 * says the phone has forgotten the device. Both flows share this layout and differ by the texts
 * found under `flow.prefix`. Nothing is shown until someone has called `control.open`.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { QORIcon } from '#app/design/icons/QORIcon';
import { QORIconNew } from '#app/design/icons/QORIconNew';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { replacePlaceholders } from '#app/foundation/text';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ConfirmationRow } from '../ConfirmationRow';
import { LateButtons } from '../LateButtons';
import { ProgressBar } from '../ProgressBar';
import type { DeviceFlow } from './deviceFlow';
import type { Flow } from './flows';

type DeviceFlowOverlayProps = {
  /**
   * Has to be the table that `control` was created with: texts and the confirmation field are
   * taken from this one, while the work follows the control's own.
   */
  flow: Flow;
  control: DeviceFlow;
  aemData: AemData;
  /**
   * Called after the control has closed the flow, from the cancel buttons or from the back key in
   * the first two steps.
   */
  onCancel: () => void;
  /**
   * Reaching `done` does not set `isShown` back to false, so the host has to take the screen away
   * when this is called.
   */
  onFinish: () => void;
};

/** The way to the phone's own list of devices; both flows show the same one. */
const directions = [
  { key: 'REMOVE_DEVICE_LIST_FIRST', icon: 'chevron-down' },
  { key: 'REMOVE_DEVICE_LIST_SECOND', icon: 'bluetooth-full-reg' },
  { key: 'REMOVE_DEVICE_LIST_THIRD', icon: 'search' },
  { key: 'REMOVE_DEVICE_LIST_FOURTH', icon: 'settings' },
] as const;

/** Leads out of the app with a device: asks, works, and has the phone forget it. */
export function DeviceFlowOverlay({ flow, control, aemData, onCancel, onFinish }: DeviceFlowOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // `getState` hands out the same object until `change` replaces it, which is what React compares
  // to decide on a new render. Changing that object in place would leave the sheet standing at the
  // old step.
  const { isShown, step, deviceName, percent } = useSyncExternalStore(control.subscribe, control.getState);
  const [isForgotten, setIsForgotten] = useState(false);

  // Depends on `isShown` alone, so moving from step to step swaps the content of the open sheet
  // without showing it again. When `isShown` turns false, the clean-up of the earlier run hides
  // the sheet.
  useEffect(() => {
    if (!isShown) return;
    // Every opening starts with an unticked row, and thereby with a disabled continue button in
    // the `unbond` step.
    setIsForgotten(false);
    slider.current?.show();
    return () => slider.current?.hide();
  }, [isShown]);

  // With the prefix `RESET_DEVICE`, the key `HEADER` reads `RESET_DEVICE_HEADER`. The cast
  // silences the compiler about composed keys, so a key used for both flows has to exist under
  // both prefixes.
  const component = (key: string) => aemData[`${flow.prefix}_${key}` as ContentKey];
  // `deviceName` is an empty string when the device's record has no name.
  const text = (key: string) => replacePlaceholders(getAemRawTextLabel(component(key)), { deviceName });
  const label = (key: string) => getAemRawCtaItemLabel(component(key));

  // Logs taking the tick away as well as setting it. The tick merely enables the continue button;
  // whether the phone has really forgotten the device is asked by `checkBond`.
  const confirmForgotten = (isIt: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged(flow.confirmationField, isIt);
    setIsForgotten(isIt);
  };
  // `control.cancel` ignores calls outside `warning` and `choice`, but `onCancel` would run
  // regardless. Offer this in those two steps only, or the host would be told of a cancellation
  // that did not take place.
  const cancel = () => {
    control.cancel();
    onCancel();
  };

  // All five views are built at each render and one is picked, so none may rely on its step being
  // the current one. An empty alert title or body is filtered out, which keeps a lone blank line
  // out of the prompt. At 100 percent the progress view swaps the trash icon for a check and stays
  // for the second that `start` waits before `unbond`. It has no buttons, since running work can't
  // be stopped.
  const views = {
    warning: {
      content: (
        <>
          <Text style={noticeTexts.text}>{text('CONTENT')}</Text>
          <InfoPrompt type={PromptTypes.Error} infoIcon="alert-triangle-outline" useHTML={false}>
            {[text('ALERT_TITLE'), text('ALERT_BODY')].filter(Boolean).join('\n\n')}
          </InfoPrompt>
        </>
      ),
      buttons: (
        <>
          <QeloButton onPress={control.proceed}>{label('BTN_SURE')}</QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={cancel}>
            {label('BTN_CANCEL')}
          </QeloButton>
        </>
      ),
    },
    choice: {
      content: (
        <>
          <QORIcon name="trash" size={ScaledValue(56)} color={colors.white} />
          <Text style={noticeTexts.text}>{text('BODY')}</Text>
        </>
      ),
      buttons: (
        <>
          <QeloButton onPress={() => void control.start(true)}>{label('BTN_DELETE')}</QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => void control.start(false)}>
            {label(flow.keepKey)}
          </QeloButton>
          <TouchableText onPress={cancel}>{label('BTN_CANCEL')}</TouchableText>
        </>
      ),
    },
    progress: {
      content: (
        <>
          <Text style={noticeTexts.text}>
            {text(flow.prefix === 'RESET_DEVICE' ? 'PROCESSING_CONTENT' : 'REMOVING_CONTENT')}
          </Text>
          <View style={[styles.ring, percent === 100 && styles.complete]}>
            <QORIcon name={percent === 100 ? 'check' : 'trash'} size={ScaledValue(40)} color={colors.white} />
          </View>
          <View style={styles.progress} aria-live="polite">
            <Text style={noticeTexts.text}>{percent === 100 ? text('COMPLETE') : `${percent}%`}</Text>
            <ProgressBar percent={percent} label={text('COMPLETE')} />
          </View>
        </>
      ),
      buttons: null,
    },
    unbond: {
      content: (
        <>
          <Text style={noticeTexts.text}>{text('NOTICE')}</Text>
          <View style={styles.directions}>
            {directions.map(({ key, icon }, place) => (
              <View key={key} style={styles.direction}>
                <Text style={styles.directionText}>{place + 1}.</Text>
                <QORIconNew icon={icon} size={ScaledValue(22)} />
                <View style={styles.directionWords}>
                  <HTMLParser
                    id={`remove_Step_${place + 1}`}
                    textStyle={styles.directionText}
                    boldTextStyle={styles.bold}
                  >
                    {getAemRawTextLabel(aemData[key])}
                  </HTMLParser>
                </View>
              </View>
            ))}
          </View>
          <ConfirmationRow label={text('CHECKBOX')} isChecked={isForgotten} onChange={confirmForgotten} />
        </>
      ),
      buttons: (
        <QeloButton disabled={!isForgotten} onPress={() => void control.checkBond()}>
          {label('BTN_CONTINUE')}
        </QeloButton>
      ),
    },
    done: {
      content: (
        <>
          <View style={[styles.ring, styles.complete]}>
            <QORIcon name="check" size={ScaledValue(40)} color={colors.white} />
          </View>
          <Text style={noticeTexts.title}>{text('CONFIRM_TITLE')}</Text>
          <Text style={noticeTexts.text}>{text('CONFIRM_CONTENT')}</Text>
        </>
      ),
      buttons: <QeloButton onPress={onFinish}>{label('BTN_FINISH')}</QeloButton>,
    },
  };
  // A null `buttons` passes straight through, so the sheet gets no button area during progress.
  // Elsewhere `key={step}` makes React mount a new `LateButtons` for each step, so that nothing it
  // remembers of the last step's buttons carries over to the next.
  const { content, buttons } = views[step];
  // What has begun can't be left half-way.
  const hold = () => undefined;
  // Needs an entry for each step. The back key does what the cancel button does in the first two
  // steps and what the finish button does in the last; between them it does nothing.
  const backKeys = { warning: cancel, choice: cancel, progress: hold, unbond: hold, done: onFinish };

  return (
    <NoticeSheet
      ref={slider}
      onBackKey={backKeys[step]}
      title={getAemRawHeaderLabel(component('HEADER'))}
      buttons={buttons && <LateButtons key={step}>{buttons}</LateButtons>}
    >
      {content}
    </NoticeSheet>
  );
}

/**
 * The ring's radius of 44 is half its side of 88, which makes it a circle. `complete` has to
 * follow `ring` in a style array, because the later border colour wins.
 */
const styles = StyleSheet.create({
  ring: {
    width: ScaledValue(88),
    height: ScaledValue(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(44),
  },
  complete: { borderColor: colors.mint },
  progress: { alignSelf: 'stretch', rowGap: ScaledValue(12), paddingBottom: ScaledValue(20) },
  directions: { alignSelf: 'stretch', rowGap: ScaledValue(14) },
  direction: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(12) },
  directionWords: { flex: 1 },
  directionText: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
});
