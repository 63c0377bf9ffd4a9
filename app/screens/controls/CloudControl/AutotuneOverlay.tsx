/*
 * Draws a bottom sheet that tells whether autotune is on and offers to switch it or to cancel. The
 * parent opens it through the ref with the current state, which the sheet copies and shows until
 * the next opening. The switch button asks the parent for the opposite state and shows loading
 * until the parent's promise completes. The sheet does not close itself after an answer: the
 * parent does that through hide.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors } from '#app/design/tokens';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';

/**
 * The state is passed at each opening because the sheet has no prop for it.
 */
export type AutotuneOverlayHandle = { show: (isOn: boolean) => void; hide: () => void };

type AutotuneOverlayProps = {
  aemData: AemData;
  /** Completes once the device has answered. */
  onToggleAutotune: (isOn: boolean) => Promise<void>;
  ref?: Ref<AutotuneOverlayHandle>;
};

/** Lets the device choose the power by the pod, or the user. */
export function AutotuneOverlay({ aemData, onToggleAutotune, ref }: AutotuneOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // A copy taken by show. A toggle does not change it, so texts and button keep the old state
  // until the sheet is shown again.
  const [isOn, setIsOn] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const hide = () => slider.current?.hide();

  // The empty list keeps one handle for the life of the sheet. That works because it touches just
  // a ref and a state setter, which stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      show: (state) => {
        // Set before the sheet slides up, so that it does not open with the texts of an earlier
        // state.
        setIsOn(state);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  const toggle = async () => {
    // A second press while the device is still being asked would send another request, so it is
    // dropped.
    if (isAsking) return;
    // Logs the action asked for, not the present state: a sheet that shows "on" logs 'disable' and
    // then asks for false.
    logClick(isOn ? 'disable' : 'enable');
    setIsAsking(true);
    await onToggleAutotune(!isOn);
    setIsAsking(false);
  };

  return (
    <ControlSheet
      ref={slider}
      title={getAemRawTextLabel(aemData.CLOUD_CONTROL_FLAVOUR_AUTOTUNE)}
      buttons={
        <>
          <QeloButton loading={isAsking} onPress={toggle}>
            {getAemRawTextLabel(
              isOn ? aemData.CLOUD_CONTROL_BTN_FLAVOUR_DISABLE : aemData.CLOUD_CONTROL_BTN_FLAVOUR_ENABLE,
            )}
          </QeloButton>
          <QeloButton
            buttonType="secondary"
            onPress={() => {
              logClick('cancel');
              hide();
            }}
          >
            {getAemRawCtaItemLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_BTN_CANCEL)}
          </QeloButton>
        </>
      }
    >
      <HTMLParser
        id="autotune_1"
        textAlign="center"
        textStyle={sheetTexts.lead}
        boldTextStyle={sheetTexts.bold}
      >
        {getAemRawTextLabel(
          isOn ? aemData.CLOUD_CONTROL_FLAVOUR_ENABLED : aemData.CLOUD_CONTROL_FLAVOUR_DISABLED,
        )}
      </HTMLParser>
      <HTMLParser
        id="autotune_2"
        textAlign="center"
        textStyle={sheetTexts.body}
        boldTextStyle={sheetTexts.bold}
      >
        {getAemRawTextLabel(aemData.CLOUD_CONTROL_ENABLED_AUTOMATICALLY)}
      </HTMLParser>
      <View style={styles.icon}>
        <QORIcon name="autotune" size={62} color={colors.white} />
      </View>
    </ControlSheet>
  );
}

const styles = StyleSheet.create({ icon: { alignItems: 'center', paddingTop: 6 } });
