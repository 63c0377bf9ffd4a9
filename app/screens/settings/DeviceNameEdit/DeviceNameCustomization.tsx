/*
 * Draws the name field of a device together with the prompts that belong to it. The field is
 * controlled: name and fault come from the parent and edits go back through onChangeText, so
 * nothing is validated here. The only state kept here is whether the name is public, which is
 * asked asynchronously and adds a note once confirmed.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { TextField } from '#app/design/fields/TextField';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { isSupportedNameAdvertisingFeature } from '#app/device/cloudPresets';
import type { Market } from '#app/foundation/tenant';
import { LONGEST_NAME, type NameFault } from './nameRule';

type DeviceNameCustomizationProps = {
  aemData: AemData;
  tenant: Market;
  deviceAddress?: string;
  name: string;
  /**
   * Null stands for an acceptable name; otherwise the error in it selects the prompt.
   */
  fault: NameFault | null;
  isEditable: boolean;
  onChangeText: (name: string) => void;
};

/** Whether others nearby will see the name too. */
function useIsPublic(tenant: Market, deviceAddress?: string): boolean {
  // False at first, so the note stays hidden until the answer is there.
  const [isPublic, setIsPublic] = useState(false);
  useEffect(() => {
    // Each run of the effect has its own flag, which its cleanup lowers. If the address changes
    // from A to B while A is still being asked about, the late answer for A is dropped and cannot
    // overwrite the one for B.
    let isCurrent = true;
    void isSupportedNameAdvertisingFeature(tenant, { deviceAddress }).then(
      (isIt) => isCurrent && setIsPublic(isIt),
    );
    return () => {
      isCurrent = false;
    };
  }, [tenant, deviceAddress]);
  return isPublic;
}

export function DeviceNameCustomization({
  aemData,
  tenant,
  deviceAddress,
  name,
  fault,
  isEditable,
  onChangeText,
}: DeviceNameCustomizationProps) {
  const isPublic = useIsPublic(tenant, deviceAddress);
  // Keys are passed without their common beginning: "DEVICE_NAME" reads
  // aemData.DEVICE_SETT_DEVICE_NAME. The cast switches off the type check on the key, so a
  // misspelt one does not show up at build time.
  const text = (key: string) => getAemRawTextLabel(aemData[`DEVICE_SETT_${key}` as ContentKey]);
  // Characters are listed in the order given, repeats included: two "$" end the sentence with
  // "$,$.".
  const describeCharacters = (characters: string[]) =>
    `${text('ADV_NAME_CHARACTERS_ERROR')} ${characters.join(',')}.`;

  // Exactly one of the first three prompts shows for the known faults, because the errors exclude
  // each other and the alert needs a null fault. The public note is independent of them. Typing
  // stops at maxLength, which is why no prompt deals with a name that is too long.
  return (
    <View style={styles.block}>
      <TextField
        label={text('DEVICE_NAME')}
        showRequired={false}
        value={name}
        maxLength={LONGEST_NAME}
        placeholder="Zarq50B1"
        editable={isEditable}
        hasError={fault !== null}
        onChangeText={onChangeText}
        onSubmitEditing={Keyboard.dismiss}
        containerStyle={!isEditable && styles.faint}
      />
      {fault?.error === 'empty' && (
        <InfoPrompt type={PromptTypes.Error} infoIcon="alert-circle" useHTML={false}>
          {text('ADV_NAME_EMPTY_ERROR')}
        </InfoPrompt>
      )}
      {fault?.error === 'wrong_format' && (
        <InfoPrompt type={PromptTypes.Error} infoIcon="alert-circle" useHTML={false}>
          {describeCharacters(fault.characters)}
        </InfoPrompt>
      )}
      {!fault && (
        <InfoPrompt type={PromptTypes.Alert} useHTML={false}>
          {text('ADV_NAME_ALERT_TITLE')}
        </InfoPrompt>
      )}
      {isPublic && (
        <View style={styles.note}>
          <HTMLParser id="bluetooth_name" textStyle={styles.noteText}>
            {text('ADV_NAME_ALERT_SUBTITLE')}
          </HTMLParser>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { rowGap: ScaledValue(6) },
  faint: { opacity: 0.3 },
  note: {
    marginTop: ScaledValue(12),
    padding: ScaledValue(16),
    backgroundColor: colors.xoltBlack,
    borderRadius: ScaledValue(12),
  },
  noteText: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(19),
    color: colors.lightGrey,
  },
});
