/*
 * Asks for confirmation before a tracker is switched off, with one sheet for usage and one for
 * pods. Both hand their props on to a shared sheet and add only a title and their own text. The
 * shared sheet turns an opening into a single answer: onProceed at the press of the first button,
 * or onCancel once the sheet has gone without it.
 */
import { type ReactNode, type RefObject, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors } from '#app/design/tokens';

/**
 * The ref has to be an object, not a callback, because the sheet also uses it to hide itself.
 */
type DeactivationOverlayProps = {
  aemData: AemData;
  ref: RefObject<BottomSliderHandle | null>;
  onProceed: () => void;
  /** The sheet went away without a yes. */
  onCancel: () => void;
};

/** Asks before the usage tracker is switched off, for its history goes with it. */
export function UsageTrackerDeactivationOverlay(props: DeactivationOverlayProps) {
  const textOf = (key: ContentKey) => getAemRawTextLabel(props.aemData[key]);
  // The parts complete the content key, so 'TITLE' reads
  // MNG_SECTION_DIS_USAGE_TRACKER_ALERT_TITLE. The const assertion keeps them literal, which lets
  // the result pass as a ContentKey.
  const warning = (['TITLE', 'BODY'] as const).map((part) =>
    textOf(`MNG_SECTION_DIS_USAGE_TRACKER_ALERT_${part}`),
  );
  return (
    <DeactivationSheet {...props} title="MNG_SECTION_DIS_USAGE_TRACKER_HEADER">
      <Text style={noticeTexts.text}>{textOf('MNG_SECTION_DIS_USAGE_TRACKER_SUBTITLE')}</Text>
      <InfoPrompt type={PromptTypes.Error} useHTML={false}>
        {warning.join('\n')}
      </InfoPrompt>
    </DeactivationSheet>
  );
}

export const PodTrackerDeactivationOverlay = (props: DeactivationOverlayProps) => (
  <DeactivationSheet {...props} title="MNG_SECTION_ZANDOR_POD_HEADER">
    <Text style={noticeTexts.text}>{getAemRawTextLabel(props.aemData.MNG_SECTION_ZANDOR_POD_DISABLE)}</Text>
  </DeactivationSheet>
);

function DeactivationSheet({
  aemData,
  ref,
  title,
  onProceed,
  onCancel,
  children,
}: DeactivationOverlayProps & { title: ContentKey; children: ReactNode }) {
  // A ref, because the dismissal handler must see the new value at once, without waiting for a
  // render.
  const isConfirmed = useRef(false);

  const proceed = () => {
    // A second press while the sheet is still closing must not proceed twice.
    if (isConfirmed.current) return;
    // Set before hiding, so that a dismissal reported right away is not taken for a cancel.
    isConfirmed.current = true;
    ref.current?.hide();
    onProceed();
  };
  // The cancel button and the backdrop only close the sheet, and the answer is given here. After a
  // yes the flag is true, so onCancel is skipped; either way it returns to false, ready for the
  // next opening.
  const settle = () => {
    if (!isConfirmed.current) onCancel();
    isConfirmed.current = false;
  };

  return (
    <NoticeSheet
      ref={ref}
      dismissOnBackdropPress
      onDismissed={settle}
      title={getAemRawHeaderLabel(aemData[title])}
      buttons={
        <>
          <QeloButton onPress={proceed}>
            {getAemRawCtaItemLabel(aemData.MNG_SECTION_DIS_USAGE_TRACKER_BTN_SURE)}
          </QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => ref.current?.hide()}>
            {getAemRawCtaItemLabel(aemData.MNG_SECTION_DIS_USAGE_TRACKER_BTN_CANCEL)}
          </QeloButton>
        </>
      }
    >
      {children}
      <Text style={[noticeTexts.text, styles.note]}>
        {getAemRawTextLabel(aemData.MNG_SECTION_DIS_USAGE_TRACKER_NOTE_CONTENT)}
      </Text>
    </NoticeSheet>
  );
}

const styles = StyleSheet.create({ note: { color: colors.grey } });
