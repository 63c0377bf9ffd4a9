/*
 * Puts a list of suggestions under a text field and leaves the lookup to the host. Each change
 * restarts a pause timer, and when that runs out the text goes to onSearch. The host answers by
 * passing records in `data`, and sets `searching` to show that it is at work. A press on a row
 * only reports the record: putting the chosen text in, with setValue, and taking the list away, by
 * emptying `data`, are up to the host.
 */
import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';
import { TextField } from './TextField';

/** A suggestion as the address provider gives it; the host gets it back whole. */
type AddressLookupRecord = { Text?: string; Description?: string; [field: string]: unknown };

/**
 * Sets the text without passing through `change`, so it starts no search and does not call
 * onChangeText.
 */
export type AddressAutocompleteHandle = { setValue: (text: string) => void };

type AddressAutocompleteProps<Item extends AddressLookupRecord> = {
  label?: string | null;
  requiredLabel?: string | null;
  placeholder?: string | null;
  data?: readonly Item[] | null;
  searching?: boolean;
  innerRef?: RefObject<TextInput | null>;
  style?: StyleProp<ViewStyle>;
  resultsContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Called on each change, before the new text is stored and without that text.
   */
  onChangeText?: () => void;
  /** The text as it stands once the typing pauses. */
  onSearch?: (text: string) => void;
  onItemSelected?: (item: Item) => void;
  onSubmitEditing?: () => void;
  onInputFocus?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  ref?: Ref<AddressAutocompleteHandle>;
};

const PAUSE_MS = 300;

export function AddressAutocomplete<Item extends AddressLookupRecord>({
  label,
  requiredLabel,
  placeholder,
  data,
  searching = false,
  innerRef,
  style,
  resultsContainerStyle,
  onChangeText,
  onSearch,
  onItemSelected,
  onSubmitEditing,
  onInputFocus,
  onLayout,
  ref,
}: AddressAutocompleteProps<Item>) {
  const [text, setText] = useState('');
  const search = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Renders may come between a key and the end of the pause. Through this ref the timeout calls
  // the newest onSearch, not the one from the render in which the key was pressed.
  const latest = useRef(onSearch);
  latest.current = onSearch;

  useImperativeHandle(ref, () => ({ setValue: setText }), []);
  // Without this a search could still start after the field is gone.
  useEffect(() => () => clearTimeout(search.current), []);

  const change = (value: string) => {
    onChangeText?.();
    setText(value);
    // Only the last of several quick changes is searched: with keys at 0, 100 and 200 ms the call
    // comes at 500 ms, with the third text. An emptied field is reported too, as an empty text.
    clearTimeout(search.current);
    search.current = setTimeout(() => latest.current?.(value), PAUSE_MS);
  };

  // It is -1 when there is no data. With a single record, row 0 is both first and last and gets
  // all four rounded corners.
  const last = (data?.length ?? 0) - 1;
  return (
    <View style={style} onLayout={onLayout}>
      <TextField
        label={label}
        requiredLabel={requiredLabel}
        placeholder={placeholder ?? undefined}
        innerRef={innerRef}
        value={text}
        showActivityIndicator={searching}
        onChangeText={change}
        onSubmitEditing={() => onSubmitEditing?.()}
        onFocus={() => onInputFocus?.()}
      />
      <View style={[styles.results, resultsContainerStyle]}>
        {data && data.length > 0 && (
          <View role="list" style={styles.list}>
            {data.map((item, index) => (
              <View
                // biome-ignore lint/suspicious/noArrayIndexKey: the provider's records need not carry an id.
                key={index}
                role="listitem"
                style={[
                  styles.row,
                  index === 0 && styles.first,
                  index === last ? styles.last : styles.divided,
                ]}
              >
                <TouchableOpacityEx onPress={() => onItemSelected?.(item)} style={styles.item}>
                  <Text style={styles.text}>{`${item.Text ?? ''} ${item.Description ?? ''}`}</Text>
                </TouchableOpacityEx>
              </View>
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The list has no border of its own: its frame is put together from the borders of the rows, which
 * must therefore share one width.
 */
const LINE = ScaledValue(2);

const styles = StyleSheet.create({
  results: { marginTop: ScaledValue(10) },
  list: { marginBottom: 15 },
  row: {
    backgroundColor: colors.xoltBlack,
    borderColor: colors.darkGrey,
    borderLeftWidth: LINE,
    borderRightWidth: LINE,
  },
  first: {
    borderTopWidth: LINE,
    borderTopLeftRadius: ScaledValue(8),
    borderTopRightRadius: ScaledValue(8),
  },
  last: {
    borderBottomWidth: LINE,
    borderBottomLeftRadius: ScaledValue(8),
    borderBottomRightRadius: ScaledValue(8),
  },
  divided: { borderBottomWidth: LINE },
  item: {
    minHeight: Math.max(TOUCH_SIZE, ScaledValue(48)),
    justifyContent: 'center',
    paddingVertical: ScaledValue(10),
    paddingHorizontal: ScaledValue(15),
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.white,
  },
});
