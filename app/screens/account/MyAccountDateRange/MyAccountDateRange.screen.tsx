/*
 * Lets the user choose the first and then the last day of a range on a single screen. One choice
 * value holds the range, the step and a possible error, and each turn of the wheels replaces it
 * with what pickDate returns. The button leads from the start step to the end step, and there
 * hands the range to the caller and pops the screen. Until that last press the caller hears
 * nothing, so leaving earlier drops the choice.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { ScaledValue } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { touchPause } from '#platform/touchPause';
import {
  backToStart,
  beginChoice,
  canConfirm,
  type ExportDateRange,
  FIRST_DAY,
  goToEnd,
  pickDate,
} from '../dataExport/exportDateRange';
import { DatePicker } from './DatePicker';

type MyAccountDateRangeProps = ScreenProps & {
  currentDateRange: ExportDateRange;
  onDateRangeChange: (range: ExportDateRange) => void;
};

const analytics = new AnalyticsHelper();

/**
 * Texts and event names for each step; the keys have to match the step values in the choice, which
 * index this table.
 */
const steps = {
  start: {
    label: 'EU_DATE_RANGE_START_DATE',
    button: 'EU_DATE_CONFIRM_START_DATE',
    screenView: Events.DOWNLOAD_DATA_START_DATE,
    field: Events.START_DATE,
    confirm: Events.CONFIRM_START_DATE,
  },
  end: {
    label: 'EU_DATE_RANGE_END_DATE',
    button: 'EU_DATE_CONFIRM_END_DATE',
    screenView: Events.DOWNLOAD_DATA_END_DATE,
    field: Events.END_DATE,
    confirm: Events.CONFIRM_END_DATE,
  },
} as const;

/** The first and the last day of an export, one after the other. */
export function MyAccountDateRange({
  componentId,
  aemData,
  currentDateRange,
  onDateRangeChange,
}: MyAccountDateRangeProps) {
  // Read on the first render only; a later change of the currentDateRange prop does not reset a
  // choice under way.
  const [choice, setChoice] = useState(() => beginChoice(currentDateRange));
  const { range, step, error } = choice;
  const { label, button, screenView, field, confirm } = steps[step];

  // Both steps share one mounted screen, so the event follows the step: going back from end to
  // start logs the start view again.
  useEffect(() => analytics.logFirebaseEventScreenView(screenView), [screenView]);

  const goBack = () => {
    if (step === 'end') setChoice(backToStart(choice));
    else void Navigation.pop(componentId);
    return true;
  };
  useBackKey(componentId, goBack);

  const pick = ({ date }: { date: ExportDateRange['startDate'] }) => {
    // Worked out before the state is set, because the outcome decides the event. For 31 February
    // the picker sends an invalid date.
    const next = pickDate(choice, date);
    if (next.isValid && next.error) {
      analytics.logFirebaseEventValidationError(Events.DATE_RANGE, Events.INVALID_RANGE);
    } else if (next.isValid) {
      analytics.logFirebaseEventFormChanged(field, date.toString());
    }
    setChoice(next);
  };

  const goOn = () => {
    analytics.logFirebaseEventClick(confirm);
    if (step === 'start') {
      // The next step's button stands where this one was.
      touchPause.begin();
      // The step is also the picker's key, so the wheels mount anew. That is needed because
      // DatePicker reads its dates only when it mounts: with a start in 2021, the end step offers
      // years from 2021 on.
      setChoice(goToEnd(choice));
      return;
    }
    onDateRangeChange(range);
    void Navigation.pop(componentId);
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key], key);
  return (
    <RectView src={ImageAssets.bg_rect_panel}>
      <Header title={textOf('EU_DATE_RANGE_TITLE')} onPressLeft={goBack} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <DatePicker
          key={step}
          aemData={aemData}
          label={textOf(label)}
          currentDate={step === 'start' ? range.startDate : range.endDate}
          minDate={step === 'start' ? FIRST_DAY : range.startDate}
          onDateChange={pick}
        />
        {error && <InfoPrompt type={PromptTypes.Error}>{textOf(error)}</InfoPrompt>}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={!canConfirm(choice)} onPress={goOn}>
          {getAemRawCtaItemLabel(aemData[button])}
        </QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { rowGap: ScaledValue(24), padding: ScaledValue(27) },
});
