/*
 * Lets the user set a time on wheels for hours, minutes and AM or PM, and reports it as a moment
 * of today. A turned wheel goes through place and form, which reads the three entries as one text.
 * A text from the host goes through turnTo, which reports the parsed time and finds its entries,
 * and then through form as well. Separately, the start and stop signals of the wheels are passed
 * on as onMove.
 */
import moment, { type Moment } from 'moment';
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { inclusiveRange } from '#app/foundation/text';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '../tokens';
import { WheelPicker } from './WheelPicker';
import { WheelRow } from './WheelRow';
import { WHEEL_STOPPED, wheelSwipes } from './wheelSwipes';

/** No time yet, a time today, or an invalid one when a text was no time. */
export type TimePickerChange = { selectedTime?: Moment };

export type TimePickerHandle = {
  /** Takes a time written as "hh:mm A". */
  setTime: (text: string) => void;
  /** Turns the wheels back to the initial value. */
  show: () => void;
};

type TimePickerProps = {
  /**
   * With 15 the wheel holds 00, 15, 30 and 45.
   */
  minuteStep?: number;
  initialValue?: string | null;
  onChange?: (change: TimePickerChange) => void;
  /** True when any wheel starts to turn, false a moment after one has stopped. */
  onMove?: (isMoving: boolean) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TimePickerHandle>;
};

const FORMAT = 'hh:mm A';
/**
 * Entries need the two digits that FORMAT writes, since turnTo looks them up by exact text.
 */
const twoDigits = (text: string) => text.padStart(2, '0');
const HOURS = inclusiveRange(1, 12, 1).map(twoDigits);
const DAY_HALVES = ['AM', 'PM'];
const CALM_MS = 300;

type Positions = { hours: number; minutes: number; dayHalf: number };

/**
 * Strict parsing wants the text exactly in FORMAT: "07:05 PM" is valid, "7:05 PM" is not. The
 * fixed locale keeps AM and PM readable whatever locale moment is set to.
 */
const readTime = (text: string) => moment(text, FORMAT, 'en', true);

export function TimePicker({ minuteStep = 1, initialValue, onChange, onMove, style, ref }: TimePickerProps) {
  const minutes = useMemo(() => inclusiveRange(0, 59, minuteStep).map(twoDigits), [minuteStep]);
  // These positions stand for 01:00 AM, which is reported after the first show if there is no
  // initial value.
  const [positions, setPositions] = useState<Positions>({ hours: 0, minutes: 0, dayHalf: 0 });
  const wasInitialised = useRef(false);
  const { width } = useWindowDimensions();
  const words = useSpokenWords();

  // Two wheels may come to rest before the screen is drawn anew.
  const placed = useRef(positions);
  const place = (next: Positions) => {
    placed.current = next;
    setPositions(next);
    return next;
  };

  const report = (selectedTime?: Moment) => onChange?.({ selectedTime });

  // Reports nothing while a position is -1, as that part has no entry to read.
  const form = (next: Positions) => {
    const parts = [HOURS[next.hours], minutes[next.minutes], DAY_HALVES[next.dayHalf]];
    if (!parts.includes(undefined)) report(readTime(`${parts[0]}:${parts[1]} ${parts[2]}`));
  };

  // With a minute step of 1, "07:05 PM" gives the positions 6, 5 and 1. With a step of 15, "07:20
  // PM" has no minute entry, so form stays silent and the report made here is the one that carries
  // the time. An invalid text is reported as an invalid moment and sets all three positions to -1.
  const turnTo = (text: string) => {
    const time = readTime(text);
    report(time);
    const [hour = '', minute = '', dayHalf = ''] = time.isValid() ? time.format(FORMAT).split(/[: ]/) : [];
    return place({
      hours: HOURS.indexOf(hour),
      minutes: minutes.indexOf(minute),
      dayHalf: DAY_HALVES.indexOf(dayHalf),
    });
  };

  const turn = (change: Partial<Positions>) => form(place({ ...placed.current, ...change }));

  // Without an initial value the wheels stay where they are, and wasInitialised stays false so
  // that a value arriving later can still be applied.
  const applyInitial = () => {
    if (!initialValue) return placed.current;
    wasInitialised.current = true;
    return turnTo(initialValue);
  };

  const latest = useRef({ form, turnTo, applyInitial, onMove });
  latest.current = { form, turnTo, applyInitial, onMove };

  useImperativeHandle(
    ref,
    () => ({
      setTime: (text) => latest.current.form(latest.current.turnTo(text)),
      show: () => {
        if (initialValue) latest.current.form(latest.current.applyInitial());
      },
    }),
    [initialValue],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: the first show alone reports by itself.
  useEffect(() => {
    report();
    form(applyInitial());
  }, []);
  // Serves an initial value that arrives after the first show. It must come after the effect
  // above, which has set wasInitialised by then if a value was there from the start; otherwise
  // that value would be applied twice.
  useEffect(() => {
    if (initialValue && !wasInitialised.current) latest.current.form(latest.current.applyInitial());
  }, [initialValue]);

  // The signals don't say which wheel sent them, so onMove can't tell either.
  useEffect(() => {
    const waiting = new Set<ReturnType<typeof setTimeout>>();
    const stop = wheelSwipes.subscribe(({ what }) => {
      if (what !== WHEEL_STOPPED) latest.current.onMove?.(true);
      else waiting.add(setTimeout(() => latest.current.onMove?.(false), CALM_MS));
    });
    // Timers still pending would otherwise call onMove after the picker is gone.
    return () => {
      stop();
      waiting.forEach(clearTimeout);
    };
  }, []);

  const share = width - 2 * ScaledValue(27);
  // Two entries don't go round, so the AM and PM wheel ends at both sides.
  const wheel = (name: keyof Positions, data: readonly string[], part: number) => (
    <WheelPicker
      data={data}
      isCyclic={name !== 'dayHalf'}
      selectedItem={positions[name]}
      currentValue={data[positions[name]]}
      onItemSelected={(position) => turn({ [name]: position })}
      accessibilityLabel={words[name]}
      viewStyle={{ width: part * share }}
    />
  );

  return (
    <View style={style}>
      <WheelRow bandColor={colors.darkGrey} filled>
        {wheel('hours', HOURS, 0.15)}
        <View style={{ width: 0.1 * share }}>
          <Text style={styles.colon}>:</Text>
        </View>
        {wheel('minutes', minutes, 0.15)}
        {wheel('dayHalf', DAY_HALVES, 0.3)}
      </WheelRow>
    </View>
  );
}

const styles = StyleSheet.create({
  colon: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(20),
    color: colors.white,
    textAlign: 'center',
  },
});
