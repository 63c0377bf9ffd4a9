/*
 * Lists what to look at after pairing failed for want of verification, and the button pops the
 * screen again. The texts come from the content under their keys, and each goes to the label
 * helper together with an English wording.
 */
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { Checklist } from '../Checklist';

/**
 * With as const each pair stays a tuple with a literal key, so textOf can check that key against
 * the keys of aemData. The order here is the order in which the texts reach the Checklist.
 */
const entries = [
  ['PAIRING_ZEZE_NOT_VERIFIED_LIST_FIRST', 'Your device is next to your phone'],
  [
    'PAIRING_ZEZE_NOT_VERIFIED_LIST_SECOND',
    "Make sure you've selected the correct product family (eg. Zarq 2+, Zarq 3+)",
  ],
  ['PAIRING_ZEZE_NOT_VERIFIED_LIST_THIRD', "You've inserted the pod into your Zarq"],
  ['PAIRING_ZEZE_NOT_VERIFIED_LIST_FOURTH', 'The Zarq is glowing yellow after pushing the button 5 times'],
  ['PAIRING_ZEZE_NOT_VERIFIED_LIST_FIFTH', 'The Zarq is not paired to another phone'],
  [
    'PAIRING_ZEZE_NOT_VERIFIED_LIST_SIXTH',
    "Make sure you have chosen the correct option on the first pairing screen: 'I have used the device' or 'I haven't used the device",
  ],
] as const;

/** What to look at when the device could not check its user's age. */
export function Pairing_ZezeFailure({ componentId, aemData }: ScreenProps) {
  useNavigationAppear(componentId, { onAppear: splash.hide });

  const textOf = (key: keyof typeof aemData, otherwise: string) =>
    getAemRawTextLabel(aemData[key], otherwise);

  // Unlike the texts, the button label has no English wording to go with it, and its key belongs
  // to the PAIRING_ZARQ_NOT_FOUND group.
  return (
    <Checklist
      title={textOf('PAIRING_ZEZE_NOT_VERIFIED_TITLE', "Oops, looks like we couldn't verify you")}
      subtitle={textOf('PAIRING_ZEZE_NOT_VERIFIED_SUBTITLE', 'Check the following:')}
      entries={entries.map(([key, otherwise]) => textOf(key, otherwise))}
      button={getAemRawCtaItemLabel(aemData.PAIRING_ZARQ_NOT_FOUND_BTN_CONTINUE)}
      onPress={() => void Navigation.pop(componentId)}
    />
  );
}
