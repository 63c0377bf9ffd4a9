/*
 * Shows a data request in one bottom sheet that moves through three states: the question, the
 * progress and the confirmation. The caller holds the state and passes it in as props; the sheet
 * reports presses back and does not close itself on them. Content and buttons are chosen by the
 * same flags in the same order, so they match in each state.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { ProgressBar } from '#app/screens/settings/ProgressBar';
import { DoneSign } from './ExportSigns';

type ExtractDataOverlayProps = {
  /**
   * Replaces the question with the progress and takes its buttons away.
   */
  isProcessing?: boolean;
  processingLabel?: string;
  processingText?: string;
  /** 0 to 100. */
  processingPercentage?: number;
  /**
   * Swaps the download icon for the done sign; the label, text and bar stay, and there is still no
   * button. Only isCompleted leads on to the confirmation.
   */
  isProcessingComplete?: boolean;
  /** Wins over everything else. */
  isCompleted?: boolean;
  onProceed?: () => void;
  onCancel?: () => void;
  onFinish?: () => void;
  ref?: Ref<BottomSliderHandle>;
};

/** A data report that comes by e-mail: the question, its progress and the good news. */
export function ExtractDataOverlay({ ref, ...props }: ExtractDataOverlayProps) {
  // The remaining props are not unpacked here, since Progress receives the whole set.
  const { isProcessing, isCompleted, onProceed, onCancel, onFinish } = props;
  const question = (
    <>
      <QeloButton onPress={onProceed}>{inUserLanguage('REQUEST DATA')}</QeloButton>
      <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={onCancel}>
        {inUserLanguage('CANCEL')}
      </QeloButton>
    </>
  );
  // While processing, this evaluates to false, which React renders as nothing, so there are no
  // buttons. With both flags set, isCompleted is tested first and FINISH is shown.
  const buttons = isCompleted ? (
    <QeloButton onPress={onFinish}>{inUserLanguage('FINISH')}</QeloButton>
  ) : (
    !isProcessing && question
  );
  return (
    <NoticeSheet ref={ref} dismissOnBackdropPress title="extract data" buttons={buttons}>
      {isCompleted ? <Sent /> : isProcessing ? <Progress {...props} /> : <Question />}
    </NoticeSheet>
  );
}

/**
 * The line breaks are an expression because JSX would collapse breaks typed into the text.
 */
const Question = () => (
  <Text style={noticeTexts.text}>
    We recommend doing this while you are connected to Wi-Fi as this might take a while and the file size can
    be quite big.{'\n\n\n'}Do you wish to proceed?
  </Text>
);

/**
 * A missing percentage counts as 0, so the bar is empty before the first report. The text under
 * the sign is also the bar's label.
 */
const Progress = ({
  processingLabel,
  processingText,
  processingPercentage = 0,
  isProcessingComplete,
}: ExtractDataOverlayProps) => (
  <>
    <Text style={noticeTexts.text}>{processingLabel}</Text>
    {isProcessingComplete ? <DoneSign /> : <QORIcon name="download" size={67} color={colors.white} />}
    <View style={styles.progress}>
      <Text style={noticeTexts.text}>{processingText}</Text>
      <ProgressBar percent={processingPercentage} label={processingText} />
    </View>
  </>
);

/**
 * The nested Text makes the first words bold and keeps them in the same paragraph as the rest.
 */
const Sent = () => (
  <>
    <Text style={noticeTexts.text}>
      <Text style={styles.strong}>Request Sent</Text>
      {'\n'}Your data report will be sent within 24 hours to the email address used to create your DOZIZU
      account.
    </Text>
    <DoneSign />
  </>
);

const styles = StyleSheet.create({
  progress: { alignSelf: 'stretch', rowGap: ScaledValue(12) },
  strong: { fontFamily: fontFamilies.MontserratSemiBold },
});
