/*
 * Offers the three kinds of alert in a bottom sheet and reports the chosen one when the user
 * saves. The host opens it with the kind now in force; each selection is only noted in a ref, and
 * nothing reaches the host before the save button is pressed. The sheet does not hide itself after
 * saving, so the host does that through the handle.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { RadioGroup, type RadioGroupHandle } from '#app/design/pickers/RadioGroup';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { UsageAlertType } from '#app/foundation/devices';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

/**
 * The order counts as well as the values: the label key is built from the index, so the first
 * entry takes OPTION_1 and the third OPTION_3. Moving an entry without moving its content would
 * put the wrong label on a value.
 */
const choices = [
  { value: UsageAlertType.SoundAndHaptic, event: Events.UA_TYPE_OPTION_SOUND_AND_HAPTIC },
  { value: UsageAlertType.SoundOnly, event: Events.UA_TYPE_OPTION_SOUND },
  { value: UsageAlertType.HapticOnly, event: Events.UA_TYPE_OPTION_HAPTIC },
];

const PAGE = 'USAGE_ALERTS_DAILY_ALERT_SETTING';

export type UsageAlertTypeOverlayHandle = { show(kind: number): void; hide(): void };

type UsageAlertTypeOverlayProps = {
  aemData: AemData;
  isBusy: boolean;
  onSave: (kind: number) => void;
  ref?: Ref<UsageAlertTypeOverlayHandle>;
};

/** How the device tells that the limit is reached. */
export function UsageAlertTypeOverlay({ aemData, isBusy, onSave, ref }: UsageAlertTypeOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const list = useRef<RadioGroupHandle<number>>(null);
  // What save will send. The radio group shows its own mark, so a change here needs no render.
  const chosen = useRef<number>(UsageAlertType.SoundAndHaptic);

  useImperativeHandle(ref, () => ({
    // Sets both the noted kind and the visible mark, so that they agree from the start. Saving
    // without a selection sends the given kind back, and a selection left unsaved on an earlier
    // visit is forgotten.
    show(kind) {
      chosen.current = kind;
      list.current?.setValue(kind);
      slider.current?.show();
      new AnalyticsHelper().logFirebaseEventScreenView(Events.UA_SETTINGS);
    },
    hide: () => slider.current?.hide(),
  }));

  const choose = (kind: number) => {
    chosen.current = kind;
    // A kind that is not in the list gives undefined, and the event is then logged without an
    // option.
    const event = choices.find(({ value }) => value === kind)?.event;
    new AnalyticsHelper().logFirebaseEventFormChanged(Events.UA_SETTINGS, event);
  };
  const save = () => {
    // A press during a running change is dropped before it is logged or passed on.
    if (isBusy) return;
    new AnalyticsHelper().logFirebaseEventClick(Events.SAVE);
    onSave(chosen.current);
  };

  // Used twice: as the visible text and as the spoken name of the radio group.
  const question = getAemRawTextLabel(aemData[`${PAGE}_SUBTITLE`]);
  return (
    <NoticeSheet
      ref={slider}
      dismissOnBackdropPress
      title={getAemRawHeaderLabel(aemData[`${PAGE}_TITLE`])}
      buttons={
        <QeloButton loading={isBusy} onPress={save}>
          {getAemRawCtaItemLabel(aemData[`${PAGE}_BTN_SAVE_SETTINGS`])}
        </QeloButton>
      }
    >
      <Text style={noticeTexts.text}>{question}</Text>
      <View style={{ alignSelf: 'stretch' }}>
        <RadioGroup
          ref={list}
          accessibilityLabel={question}
          onSelect={choose}
          data={choices.map(({ value }, index) => ({
            value,
            label: getAemRawTextLabel(aemData[`${PAGE}_OPTION_${index + 1}` as ContentKey]),
          }))}
        />
      </View>
    </NoticeSheet>
  );
}
