/*
 * Shows text fields and the larger form parts with made-up content. Fields holds the one piece of
 * state, the addresses found, which makes the autocomplete usable without a service. Forms is
 * static and takes its questions, badges and prompts from fixed lists and enums.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { AddressAutocomplete } from '#app/design/fields/AddressAutocomplete';
import { LockedInput } from '#app/design/fields/LockedInput';
import { PasswordRuleBadge } from '#app/design/fields/PasswordRuleBadge';
import { SecurityQuestionChooser } from '#app/design/fields/SecurityQuestionChooser';
import { TextField } from '#app/design/fields/TextField';
import { GenderSelector } from '#app/design/pickers/GenderSelector';
import { Page, Specimen } from '../specimen';
import { galleryTexts } from '../texts';

const streets = ['12 High Street', '12 High Court', '12a High Road'];

export function Fields() {
  const [found, setFound] = useState<{ Text: string; Description: string }[]>([]);
  // Does not compare the text with the streets: 'x' finds all three just as '12' does. Empty text
  // clears the list.
  const search = (text: string) =>
    setFound(text ? streets.map((Text) => ({ Text, Description: 'London, N1 9GU' })) : []);
  // Fields with a fixed value get a handler that does nothing, so this page never changes that
  // value and the state on show, such as the error, stays put.
  return (
    <Page>
      <View style={styles.fields}>
        <TextField label="E-mail address" requiredLabel="Required" placeholder="name@example.com" />
        <TextField
          label="Password"
          value="correct horse"
          secureTextEntry
          showHide
          onChangeText={() => undefined}
        />
        <TextField label="Phone" prefix="+44" placeholder="7700 900123" keyboardType="phone-pad" />
        <TextField label="Postal code" value="1" hasError onChangeText={() => undefined} />
        <TextField
          label="Checked right now"
          value="12 High Street"
          showActivityIndicator
          onChangeText={() => undefined}
        />
        <Specimen name="AddressAutocomplete: type to search">
          <AddressAutocomplete
            label="Address"
            placeholder="Street and number"
            data={found}
            onSearch={search}
          />
        </Specimen>
        <LockedInput label="Market" text="United Kingdom" />
      </View>
    </Page>
  );
}

/**
 * Their ids are their positions, '0' to '2', so a new order gives the questions other ids.
 */
const questions = [
  'What was your first pet called?',
  'In which street did you grow up?',
  'What is your favourite film?',
];

export function Forms() {
  // The chosen gender is named by its key, 'female', not by its code 'F'. Texts with <b> are
  // written as strings in braces, since JSX would otherwise read the tag as an element.
  return (
    <Page>
      <SecurityQuestionChooser
        label="Security question"
        data={questions.map((text, index) => ({ id: String(index), text, placeholder: 'Your answer' }))}
      />
      <View style={styles.badges}>
        <PasswordRuleBadge label="8 characters" matches />
        <PasswordRuleBadge label="One number" matches />
        <PasswordRuleBadge label="One capital letter" />
      </View>
      <GenderSelector
        label="Gender"
        aemData={galleryTexts}
        genders={[{ female: 'F' }, { male: 'M' }, { other: 'X' }]}
        value="female"
        style={styles.wide}
        labelContainerStyle={styles.caption}
      />
      <View style={styles.prompts}>
        {Object.values(PromptTypes).map((type) => (
          <InfoPrompt key={type} type={type}>
            {`${type}: something that you should <b>know</b> before you go on, told in a line or two.`}
          </InfoPrompt>
        ))}
      </View>
      <PrivacyPolicyDisclaimer>{'By going on you accept our <b>privacy policy</b>.'}</PrivacyPolicyDisclaimer>
    </Page>
  );
}

/**
 * The two 27s must stay equal: wide lets the gender selector reach 27 points beyond its parent on
 * both sides, and caption moves the label in again by as much, back in line with the rest.
 */
const styles = StyleSheet.create({
  fields: { gap: 14 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', marginVertical: 16 },
  wide: { marginHorizontal: -27 },
  caption: { paddingHorizontal: 27 },
  prompts: { gap: 10, marginVertical: 20 },
});
