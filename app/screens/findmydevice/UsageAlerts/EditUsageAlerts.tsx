/*
 * Lets the user type a daily limit and hands it to the host as a number. The typed text is the one
 * piece of state behind the field, and the error and the save button are both worked out from it
 * on each render, so they cannot disagree. Saving is left to onSave, and isBusy comes back from
 * the host while that runs. A foldable card above the field shows the average as orientation.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { TextField } from '#app/design/fields/TextField';
import { QORIcon } from '#app/design/icons/QORIcon';
import { appear } from '#app/design/motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { capitals, figure, PAGE_GROUND } from '#app/screens/tracking/trackerLooks';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { HIGHEST_LIMIT, onlyDigits } from './limitControl';

type EditUsageAlertsProps = {
  aemData: AemData;
  /** The limit so far; null for people who choose their first. */
  limit: number | null;
  /**
   * Null and 0 both appear as '--', because the hint falls back on any falsy value.
   */
  avgPuffs: number | null;
  /**
   * Puts the save button in its loading state; the field itself is not locked by it.
   */
  isBusy: boolean;
  /**
   * Gets a number from 1 up to and including HIGHEST_LIMIT, since the button is disabled outside
   * that range.
   */
  onSave: (limit: number) => void;
};

/** The field for the daily limit, with the user's average as a hint. */
export function EditUsageAlerts({ aemData, limit, avgPuffs, isBusy, onSave }: EditUsageAlertsProps) {
  // The text is kept rather than a number so that the field can be empty. The limit is read on the
  // first render only: 120 starts the field as '120', null starts it blank, and a later change of
  // the prop does not overwrite what has been typed.
  const [number, setNumber] = useState(limit === null ? '' : String(limit));
  // The highest limit itself is still accepted. An empty field counts as 0, so it shows no error,
  // but it fails the button's check for at least 1 and cannot be saved.
  const isTooHigh = Number(number) > HIGHEST_LIMIT;
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // The field is controlled by number, so whatever onlyDigits removes also vanishes from the
  // screen. The change event is logged for each edit, including one that the filter undoes.
  const type = (typed: string) => {
    const next = onlyDigits(typed);
    setNumber(next);
    new AnalyticsHelper().logFirebaseEventFormChanged(Events.UA_PUFF_COUNT);
    // Judged by next, because number still holds the text from the last render here. Each edit
    // that leaves the value too high is logged again.
    if (Number(next) > HIGHEST_LIMIT)
      new AnalyticsHelper().logFirebaseEventValidationError(Events.UA_PUFF_COUNT, 'out_of_range');
  };

  // The live region stays mounted while the error inside it comes and goes, so that a screen
  // reader can notice the change. With taps handled by the scroll view's children, a press on the
  // save button works while the keyboard is still open.
  return (
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <AverageHint aemData={aemData} avgPuffs={avgPuffs} />
      <TextField
        value={number}
        onChangeText={type}
        placeholder={text('USAGE_ALERTS_PUFF_COUNT_PLACEHOLDER')}
        inputMode="numeric"
        autoFocus
        hasError={isTooHigh}
        inputStyle={styles.input}
      />
      <View aria-live="polite">
        {isTooHigh && (
          <View style={styles.error}>
            <QORIcon name="alert-circle" size={16} color={colors.white} />
            <Text style={styles.errorText}>{text('USAGE_ALERTS_DAILY_LIMIT_ERROR')}</Text>
          </View>
        )}
      </View>
      <View style={styles.button}>
        <Button
          loading={isBusy}
          disabled={isTooHigh || Number(number) < 1}
          onPress={() => onSave(Number(number))}
        >
          {getAemRawCtaItemLabel(aemData.USAGE_ALERTS_DAILY_LIMIT_BTN_SAVE)}
        </Button>
      </View>
    </ScrollView>
  );
}

function AverageHint({ aemData, avgPuffs }: Pick<EditUsageAlertsProps, 'aemData' | 'avgPuffs'>) {
  // Open at first, so the average is visible without a press. The state lives in this card, so
  // folding it does not render the field again.
  const [isOpen, setIsOpen] = useState(true);
  return (
    <View style={styles.hint}>
      <TouchableOpacityEx aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.head}>
        <QORIcon name="usage" size={22} color={colors.mint} />
        <Text style={styles.headText}>{getAemRawTextLabel(aemData.USAGE_ALERTS_DAILY_LIMIT_TITLE)}</Text>
        <View style={styles.chevron}>
          <QORIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={colors.white} />
        </View>
      </TouchableOpacityEx>
      {isOpen && (
        <View style={styles.average}>
          <Text style={styles.label}>{getAemRawTextLabel(aemData.USAGE_ALERTS_DAILY_LIMIT_AVG)}</Text>
          <Text style={styles.figure}>{avgPuffs || '--'}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * The content's flexGrow and the button's automatic top margin belong together: on a tall screen
 * the button is pushed to the bottom edge, and when the content is taller than the screen it
 * simply scrolls along.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    rowGap: ScaledValue(16),
    paddingTop: ScaledValue(24),
    paddingHorizontal: 24,
    paddingBottom: ScaledValue(40),
  },
  hint: { borderRadius: 14, backgroundColor: PAGE_GROUND },
  head: { minHeight: 56, flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16 },
  headText: {
    flex: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  chevron: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
  },
  average: {
    alignItems: 'center',
    rowGap: 4,
    paddingVertical: 14,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255, 255, 255, 0.1)',
    ...appear(150),
  },
  label: capitals(11, '#b5b5b5'),
  figure: figure(28),
  input: { height: ScaledValue(56), fontSize: ScaledFont(20), textAlign: 'center' },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 10,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.oldBrick,
  },
  errorText: {
    flex: 1,
    fontFamily: fontFamilies.MontserratMedium,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  button: { marginTop: 'auto' },
});
