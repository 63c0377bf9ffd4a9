/*
 * Draws the address field with its suggestions and keeps it in view when the keyboard opens. The
 * hook owns the refs and the form passes them back in as view: the field fills input and frame,
 * and the form must attach scroll to its ScrollView.
 */
import { useRef } from 'react';
import type { LayoutRectangle, ScrollView, TextInput } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { AddressAutocomplete } from '#app/design/fields/AddressAutocomplete';
import { FieldError } from './FieldError';
import type { useAddressSearch } from './useAddressSearch';
import { useKeyboard } from './useKeyboard';

const ROOM_ABOVE = 20;

/** Brings the field to the top once the keyboard leaves little room for its suggestions. */
export function useAddressInView() {
  const scroll = useRef<ScrollView>(null);
  const input = useRef<TextInput>(null);
  const frame = useRef<LayoutRectangle>(null);
  const isKeyboardShown = useKeyboard(() => {
    const { current } = frame;
    // Does nothing before the first layout or while another field has the focus.
    if (!current || !input.current?.isFocused()) return;
    // Runs after the current event is done. A field at y 320 is scrolled to 300, which leaves 20
    // above it. The y counts from the field's parent, so that parent should begin where the
    // scrolled content does.
    setTimeout(() => scroll.current?.scrollTo({ y: current.y - ROOM_ABOVE, animated: true }));
  });
  return { scroll, input, frame, isKeyboardShown };
}

type AddressFieldProps = {
  aemData: AemData;
  search: ReturnType<typeof useAddressSearch>;
  view: ReturnType<typeof useAddressInView>;
  onSubmitEditing: () => void;
};

export function AddressField({ aemData, search, view, onSubmitEditing }: AddressFieldProps) {
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <>
      <AddressAutocomplete
        {...search.fieldProps}
        innerRef={view.input}
        label={textOf('REGISTRATION_ADDRESS_LABEL')}
        placeholder={textOf('REGISTRATION_ADDRESS_PLACEHOLDER')}
        requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
        onLayout={({ nativeEvent }) => {
          view.frame.current = nativeEvent.layout;
        }}
        onSubmitEditing={onSubmitEditing}
      />
      {search.isUnknown && <FieldError>{textOf('REGISTRATION_ADDRESS_UNKNOWN')}</FieldError>}
    </>
  );
}
