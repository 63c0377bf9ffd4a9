/*
 * Lays out two cards of list rows with fixed texts: pressable rows with an icon, one of them with
 * a note and one disabled, then rows that show a value or a toggle. The page keeps no state of its
 * own.
 */
import { View } from 'react-native';
import { Card } from '#app/design/chrome/Card';
import { ListRow } from '#app/design/chrome/ListRow';
import { FieldCaption } from '#app/design/fields/FieldCaption';
import { Toggle } from '#app/design/pickers/Toggle';
import { Page } from '../specimen';

/**
 * Given to the rows as onPress, so that a press has a handler and leads nowhere.
 */
const nothing = () => undefined;

export const Lists = () => (
  <Page>
    <View style={{ gap: 24 }}>
      <View>
        <FieldCaption label="My things" />
        <Card>
          <ListRow icon="settings" label="Preferences" onPress={nothing} />
          <ListRow
            icon="phone"
            label="Contact us"
            note="Every day from 8 am to 8 pm, free of charge"
            onPress={nothing}
          />
          <ListRow icon="lock" label="Not to be had just now" onPress={nothing} disabled />
        </Card>
      </View>
      <View>
        <FieldCaption label="Device information" />
        <Card>
          <ListRow label="Model" value="ZARQ 3" />
          <ListRow label="Serial number" value="4F21-0093-7710" />
          <ListRow label="Battery saver" trailing={<Toggle isOn accessibilityLabel="Battery saver" />} />
        </Card>
      </View>
    </View>
  </Page>
);
