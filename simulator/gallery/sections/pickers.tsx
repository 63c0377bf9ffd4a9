/*
 * Shows the date, time and wheel pickers on one page and the PIN entry on another. The date and
 * time pickers report through callbacks into local state, and the text below each prints what was
 * last reported. The PIN page hands its verdict back to the entry as invalid.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PINChooser } from '#app/design/fields/PINChooser';
import { DOBPicker } from '#app/design/pickers/DOBPicker';
import { TimePicker } from '#app/design/pickers/TimePicker';
import { WheelPicker } from '#app/design/pickers/WheelPicker';
import { colors, fontFamilies } from '#app/design/tokens';
import { Page, Specimen } from '../specimen';
import { galleryTexts } from '../texts';

export function Pickers() {
  const [date, setDate] = useState('');
  const [time, setTime] = useState('');
  // While this is true, the line below the time picker reads "turning" in place of the last
  // reported time.
  const [isMoving, setIsMoving] = useState(false);
  return (
    <Page>
      <DOBPicker
        label="Date of birth"
        requiredLabel="Required"
        legalAge={18}
        defaultYear={30}
        aemData={galleryTexts}
        onChange={(change) => setDate(`${change.date.format('YYYY/MM/DD')}, of age: ${change.legalAge}`)}
      />
      <Text style={styles.result}>{date}</Text>
      <TimePicker
        initialValue="08:30 PM"
        onMove={setIsMoving}
        onChange={({ selectedTime }) => setTime(selectedTime?.format('HH:mm') ?? 'none')}
      />
      <Text style={styles.result}>{isMoving ? 'turning' : time}</Text>
      <Specimen name="WheelPicker, not cyclic">
        <WheelPicker data={percents} currentValue="20 %" initPosition={3} />
      </Specimen>
    </Page>
  );
}

/**
 * Index 3 is "20 %", so initPosition and currentValue name the same entry and have to change
 * together with this list.
 */
const percents = ['5 %', '10 %', '15 %', '20 %', '25 %', '30 %'];

export function Pin() {
  const [isWrong, setIsWrong] = useState(false);
  return (
    <Page>
      <PINChooser
        label="Enter 1234"
        invalid={isWrong}
        onChange={(values) => {
          const pin = Object.values(values).join('');
          // A PIN still being typed is not called wrong: "12" leaves the flag down, "1235" raises
          // it, and a report of "123" lowers it again.
          setIsWrong(pin.length === 4 && pin !== '1234');
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  result: {
    marginVertical: 16,
    color: colors.white,
    fontFamily: fontFamilies.MontserratRegular,
    textAlign: 'center',
  },
});
