/*
 * Renders the sheet of a firmware update from the state it is given, and holds no update logic of
 * its own. The step is turned by viewOf into a view, whose kind picks the layout and buttons and
 * whose keys pick the texts. Presses go back to the owner through onNextStep and onSkip, and the
 * new state that follows redraws the sheet. Local state is limited to the ticked confirmation and
 * the step at which the sheet opened, which decides what screen name is logged.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { GradientBorder } from '#app/design/gradients/GradientBorder';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { ContactRow } from '#app/design/sheets/ContactDrawer';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { useAppSelector } from '#app/foundation/store/store';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { ConfirmationRow } from '../ConfirmationRow';
import { LateButtons } from '../LateButtons';
import { ProgressBar } from '../ProgressBar';
import type { UpdateState } from './firmwareUpdate';
import { describeProgress } from './installProgress';
import { StepIcon } from './StepIcon';
import type { UpdateStep } from './steps';
import { NATIVE_CODE, type StepView, viewOf } from './stepViews';

const WARNING_FRAME = { colors: ['#79162B', '#991F39'], locations: [0, 1] };

/**
 * Steps without a name here are logged as failures, and only when the sheet opened at them.
 */
const screenNames: Partial<Record<UpdateStep, string>> = {
  INTRODUCTION: 'firmware_update_intro',
  INSTRUCTIONS: 'firmware_update_attention',
  PROGRESS: 'firmware_update_progress',
  PROCESS_END: 'firmware_update_success',
};

/**
 * What the main button is called in the click log. Progress draws no main button, so its empty
 * name is not logged.
 */
const pressTargets: Record<StepView['kind'], string> = {
  introduction: 'next',
  instructions: 'next',
  progress: '',
  completed: 'close',
  retry: 'retry',
  error: 'retry',
  contacts: 'retry',
};

/**
 * Retry and progress are absent because they do not draw this kind of button; the check on kind in
 * the markup lets TypeScript accept the lookup.
 */
const buttonTypes = {
  introduction: ButtonTypes.Warning,
  instructions: ButtonTypes.Warning,
  completed: ButtonTypes.Warning,
  error: ButtonTypes.Error,
  contacts: ButtonTypes.Error,
};

type FirmwareUpdateOverlayProps = {
  aemData: AemData;
  state: UpdateState;
  onNextStep: (step: UpdateStep) => void;
  onSkip: () => void;
};

/** The steps of a firmware update, from the offer to how it ended. */
export function FirmwareUpdateOverlay({ aemData, state, onNextStep, onSkip }: FirmwareUpdateOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const [isConfirmed, setIsConfirmed] = useState(false);
  const { isShown, step, version, progress, errorCode, deviceName } = state;
  // The device's name is worth showing only when the user has more than one.
  const hasOthers = useAppSelector(({ devices }) => devices.devices.length > 1);

  // The cleanup runs when the sheet closes and also when the host goes away while it is open, so
  // the previous screen is restored in both cases.
  useEffect(() => {
    if (!isShown) return;
    slider.current?.show();
    return () => {
      LastScreenHolder.resetToPrevious();
      slider.current?.hide();
    };
  }, [isShown]);

  const [openedAt, setOpenedAt] = useState<UpdateStep | null>(null);
  // Set while rendering, so that the screen name is right before the effects run. It settles after
  // one more render, provided that a shown state has a step; with a null step the condition would
  // stay true and React would stop the loop with an error.
  if (isShown !== (openedAt !== null)) setOpenedAt(isShown ? step : null);
  // Opening at NOT_ENOUGH_BATTERY logs a failed update. Opening at INTRODUCTION and reaching
  // LINK_LOST later gives false, and nothing is logged.
  const screenName =
    isShown && step && (screenNames[step] ?? (openedAt === step && 'firmware_update_failed'));
  // A new screen name also clears the tick, so the instructions must be confirmed again each time
  // they come up.
  useEffect(() => {
    setIsConfirmed(false);
    if (screenName) new AnalyticsHelper().logFirebaseEventScreenView(screenName);
  }, [screenName]);

  // This stays below the hooks, which must run in every render. It is the same component in the
  // same place as the full sheet further down, so React keeps the instance and the ref stays
  // valid.
  if (!step) return <NoticeSheet ref={slider} />;

  const view = viewOf(step, state);
  const { kind } = view;
  // SKIP_LINK, for example, reads FW_UPDATE_SKIP_LINK from the content; a view without a key gets
  // null.
  const component = (key?: string) => (key ? aemData[`FW_UPDATE_${key}` as ContentKey] : null);
  const text = (key?: string) => getAemRawTextLabel(component(key));
  // Empty texts are dropped first, so the frame gets the first text that has content. For the
  // instructions, the one after it labels the confirmation.
  const [first, ...others] = view.texts.map(text).filter(Boolean);
  // A view marked with NATIVE_CODE shows the code that the failed installation reported; the
  // others bring their own or none.
  const code = view.code === NATIVE_CODE ? errorCode : view.code;
  const isWarning = kind === 'instructions' || kind === 'progress';

  // Sends the step along, so that the owner knows which screen the press was made on.
  const press = () => {
    logClick(pressTargets[kind]);
    onNextStep(step);
  };
  const skip = () => {
    logClick(kind === 'retry' ? 'close' : 'cancel');
    onSkip();
  };
  const confirm = (isIt: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged('confirmation', isIt);
    setIsConfirmed(isIt);
  };

  const label = getAemRawCtaItemLabel(component(view.button));
  // The key builds LateButtons anew at each step, which restarts its half second of ignoring
  // presses. Without it, a double press could go through two steps.
  const buttons = (kind !== 'progress' || view.canSkip) && (
    <LateButtons key={step}>
      {kind === 'retry' && (
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={press}>
          {label}
        </QeloButton>
      )}
      {kind !== 'retry' && kind !== 'progress' && (
        <Button type={buttonTypes[kind]} disabled={kind === 'instructions' && !isConfirmed} onPress={press}>
          {label}
        </Button>
      )}
      {view.canSkip && <TouchableText onPress={skip}>{text('SKIP_LINK')}</TouchableText>}
      {code ? <Text style={styles.code}>{`${text('FOTA_ERROR_CODE')} ${code}`.trim()}</Text> : null}
    </LateButtons>
  );

  // The back key calls onSkip directly and so leaves no click in the log, unlike the skip link.
  return (
    <NoticeSheet
      ref={slider}
      onBackKey={onSkip}
      title={getAemRawHeaderLabel(component(view.title))}
      buttons={buttons}
    >
      <StepIcon {...view} />
      {hasOthers && deviceName && <Text style={noticeTexts.title}>{deviceName}</Text>}
      {isWarning ? (
        <GradientBorder gradientProps={WARNING_FRAME} borderWidth={2} borderRadius={8} style={styles.frame}>
          <Text style={noticeTexts.text}>{first}</Text>
        </GradientBorder>
      ) : (
        <Text style={noticeTexts.text}>{first}</Text>
      )}
      {kind === 'instructions' && (
        <ConfirmationRow label={others[0] ?? ''} isChecked={isConfirmed} onChange={confirm} />
      )}
      {kind !== 'instructions' &&
        others.map((other) => (
          <Text key={other} style={[noticeTexts.text, styles.quiet]}>
            {other}
          </Text>
        ))}
      {(kind === 'introduction' || kind === 'completed') && version && (
        <View style={styles.version}>
          <Text style={noticeTexts.text}>{`${text('VERS')} ${version}`}</Text>
        </View>
      )}
      {kind === 'contacts' && (
        <View style={styles.contacts}>
          <ContactRow icon="phone" scheme="tel:" text={text('FOTA_MSG_FOUR_PHONE_INFO')} />
          <ContactRow icon="mail-alert" scheme="mailto:" text={text('FOTA_MSG_FOUR_MAIL_INFO')} lowered />
          <View style={styles.divider} />
        </View>
      )}
      {kind === 'progress' && <Installation progress={progress} text={text} />}
    </NoticeSheet>
  );
}

/**
 * Turns the raw progress into a title, a step text and a percentage. At 100 the figure disappears
 * while the bar stays full; the step text is a live region, so a change of step is read out.
 */
function Installation({ progress, text }: { progress: number; text: (key: string) => string }) {
  const { percent, title, text: step } = describeProgress(progress, text('FOTA_STEP_TITLE'));
  return (
    <View style={styles.installation}>
      <Text style={[noticeTexts.text, styles.quiet]}>{title}</Text>
      <View style={styles.line}>
        <Text style={[noticeTexts.text, styles.step]} aria-live="polite">
          {text(`FOTA_${step}`)}
        </Text>
        {percent < 100 && <Text style={noticeTexts.text}>{`${percent}%`}</Text>}
      </View>
      <ProgressBar percent={percent} label={text(`FOTA_${step}`)} />
    </View>
  );
}

const styles = StyleSheet.create({
  quiet: { color: colors.grey },
  frame: { alignSelf: 'stretch', padding: ScaledValue(18) },
  version: {
    alignSelf: 'stretch',
    minHeight: ScaledValue(50),
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    borderRadius: ScaledValue(8),
  },
  contacts: { alignSelf: 'stretch' },
  divider: { height: ScaledValue(1), backgroundColor: colors.darkGrey },
  code: {
    marginTop: ScaledValue(10),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    color: colors.grey,
    textAlign: 'center',
  },
  installation: { alignSelf: 'stretch', rowGap: ScaledValue(10) },
  line: { flexDirection: 'row', justifyContent: 'space-between', columnGap: ScaledValue(12) },
  step: { flexShrink: 1, textAlign: 'left' },
});
