/*
 * Follows a payload run in the store and shows either a waiting view or its outcome with a device
 * list and a close button. The store holds only device addresses, so useDevices looks up the
 * devices and hands them back once all lookups are done. Status decides between the two views,
 * while the list of failed addresses decides which outcome is told. Closing is left to the caller
 * through onClose.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { LoadingView } from '#app/design/feedback/Loader';
import { QORIcon } from '#app/design/icons/QORIcon';
import { DeviceImageBadge } from '#app/design/images/DeviceImageBadge';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { mssStatusConstants } from '#app/foundation/store/actionTypes';
import { useAppSelector } from '#app/foundation/store/store';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { keyFrames } from '#platform/keyFrames';

type MssLoaderProps = { aemData: AemData; onClose?: () => void };

/** The paired devices behind the addresses; an emptied list leaves the last ones in view. */
function useDevices(addresses: readonly string[]): (Device | null)[] {
  // Starts empty, so the first render after addresses arrive still has no devices to list.
  const [devices, setDevices] = useState<(Device | null)[]>([]);
  useEffect(() => {
    // Returning before the state is touched is what keeps the earlier devices when the list is
    // emptied.
    if (addresses.length === 0) return;
    // Belongs to this run of the effect alone; a newer address list gets a flag of its own.
    let isWanted = true;
    const helper = new DeviceHelper();
    // Promise.all keeps the order of the addresses whichever lookup ends first, so row numbers
    // match the store's order. Nothing is shown until the slowest one has answered.
    void Promise.all(addresses.map((address) => helper.getByDeviceAddress(address))).then(
      (found) => isWanted && setDevices(found),
    );
    return () => {
      // A slow lookup for an older list would otherwise overwrite the result of a newer one, or
      // set state after unmounting.
      isWanted = false;
    };
  }, [addresses]);
  return devices;
}

/** Shows how the market payload gets to the devices, and what became of it. */
export function MssLoader({ aemData, onClose }: MssLoaderProps) {
  const { status, errorsDevices, successDevices } = useAppSelector(({ mss }) => mss);
  // Taking the first value from the status lets an overlay that mounts after completion open on
  // the outcome, without a render of the waiting view.
  const [isComplete, setIsComplete] = useState(status === mssStatusConstants.COMPLETE);
  // Failures and successes are looked up separately, so a change in one list does not repeat the
  // lookups of the other.
  const failed = useDevices(errorsDevices);
  const succeeded = useDevices(successDevices);
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // Copies the status into state instead of deriving it during render, because a status reset to
  // null must not bring the waiting view back. A new run with a status other than COMPLETE does
  // bring it back.
  useEffect(() => {
    // Without a status the overlay is on its way out, and keeps its picture.
    if (status) setIsComplete(status === mssStatusConstants.COMPLETE);
  }, [status]);

  // There is no close button in this branch, so the user cannot end the run from here before it is
  // complete.
  if (!isComplete) {
    // The three texts become one prompt, with a blank line between them.
    const warning = ['MSS_ALERT_TITLE', 'MSS_ALERT_BODY_FIRST', 'MSS_ALERT_BODY_SECOND'] as const;
    return (
      <View style={[styles.screen, styles.centred]}>
        <LoadingView style={styles.sign} />
        <Outcome title={textOf('MSS_UPDATE_TITLE')} body={textOf('MSS_UPDATE_BODY')} />
        <InfoPrompt type={PromptTypes.Error} useHTML={false}>
          {warning.map(textOf).join('\n\n')}
        </InfoPrompt>
      </View>
    );
  }

  // One failed address turns the whole run into a failure, however many devices succeeded.
  const hasFailed = errorsDevices.length > 0;
  // Completes the content keys: with one failure the title comes from MSS_UPDATE_TITLE_FAIL and
  // the body from MSS_UPDATE_BODY_FAIL.
  const ending = hasFailed ? 'FAIL' : 'SUCCESS';
  // Failed devices replace the successful ones instead of joining them. This looks at the devices
  // already found, so the successes stay listed until the lookup of the failed ones has answered.
  const listed = failed.length > 0 ? failed : succeeded;
  return (
    <View style={styles.screen}>
      <View style={styles.outcome}>
        {hasFailed ? (
          <Image source={ImageAssets.mss_failure_icon} style={styles.sign} resizeMode="contain" aria-hidden />
        ) : (
          <View style={[styles.sign, styles.done]}>
            <QORIcon name="check" size={ScaledValue(40)} color={colors.mint} />
          </View>
        )}
        <Outcome title={textOf(`MSS_UPDATE_TITLE_${ending}`)} body={textOf(`MSS_UPDATE_BODY_${ending}`)} />
      </View>
      <ScrollView style={styles.list}>
        {listed.map((device, position) => (
          <View
            key={device?.device?.deviceAddress ?? position}
            style={[styles.row, position === 0 && styles.firstRow]}
          >
            <DeviceImageBadge
              device={device?.deviceObject}
              imageStyle={styles.picture}
              borderStyle={styles.pictureRing}
            />
            <View>
              <Text style={styles.name}>{device?.device?.deviceName?.toUpperCase()}</Text>
              <Text style={styles.label}>{`${textOf('MSS_DEVICE_LABEL')} ${position + 1}`}</Text>
            </View>
          </View>
        ))}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={onClose}>{getAemRawCtaItemLabel(aemData.MSS_BTN_CLOSE)}</QeloButton>
      </CtaButtonsContainer>
    </View>
  );
}

/**
 * The status role makes a live region, so assistive technology can announce the change of text
 * without moving the focus. Both views use it.
 */
const Outcome = ({ title, body }: { title: string; body: string }) => (
  <View role="status" style={styles.texts}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.body}>{body}</Text>
  </View>
);

/**
 * Shared by the loader, the failure image and the check mark, so they take the same space; half of
 * it as radius makes the check mark's border a circle.
 */
const SIGN_SIZE = ScaledValue(75);
/**
 * The ring has the picture's size and a negative top margin of the same amount, which draws it up
 * by one picture height.
 */
const PICTURE_SIZE = ScaledValue(44);

/**
 * Grows the check mark from 0.4 to full size in 400 ms. The 1.56 in the curve carries it a little
 * past full size before it settles at 1.
 */
const growOnce = keyFrames({
  frames: { from: { transform: 'scale(0.4)', opacity: 0 }, to: { transform: 'scale(1)', opacity: 1 } },
  duration: 400,
  easing: 'cubic-bezier(0.34, 1.56, 0.64, 1)',
});

/**
 * The list takes the height left over, which keeps the close button below it in view while the
 * rows scroll. Rows draw only their bottom border, so neighbours share one line, and firstRow adds
 * the line at the top.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  centred: { justifyContent: 'center', rowGap: ScaledValue(28), padding: ScaledValue(28) },
  sign: { width: SIGN_SIZE, height: SIGN_SIZE, alignSelf: 'center' },
  done: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: ScaledValue(3),
    borderColor: colors.mint,
    borderRadius: SIGN_SIZE / 2,
    ...growOnce,
  },
  outcome: { rowGap: ScaledValue(24), paddingTop: ScaledValue(80), padding: ScaledValue(28) },
  texts: { rowGap: ScaledValue(12) },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(22),
    lineHeight: ScaledLine(28),
    color: colors.white,
    textAlign: 'center',
  },
  body: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textAlign: 'center',
  },
  list: { flex: 1, paddingHorizontal: ScaledValue(28) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    paddingVertical: ScaledValue(14),
    borderBottomWidth: 1,
    borderColor: colors.darkGrey,
  },
  firstRow: { borderTopWidth: 1 },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  pictureRing: { width: PICTURE_SIZE, height: PICTURE_SIZE, marginTop: -PICTURE_SIZE },
  name: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  label: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.grey,
  },
});
