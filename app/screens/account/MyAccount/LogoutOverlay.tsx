/*
 * Shows a sheet with a question and two buttons, one to go on and one to cancel. It does no
 * logging out of its own: both buttons merely call back, and the owner acts on that.
 */
import type { Ref } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';

type LogoutOverlayProps = {
  aemData: AemData;
  /**
   * Neither callback hides the sheet from here, so the owner has to do it through `ref`, as well
   * when the user proceeds as when they cancel.
   */
  onProceed: () => void;
  onCancel: () => void;
  ref?: Ref<BottomSliderHandle>;
};

/** Asks once more before the user is logged out. */
export const LogoutOverlay = ({ aemData, onProceed, onCancel, ref }: LogoutOverlayProps) => (
  <NoticeSheet
    ref={ref}
    dismissOnBackdropPress
    title={getAemRawTextLabel(aemData.MENU_LOGOUT_HEADER)}
    buttons={
      <>
        <QeloButton onPress={onProceed}>{getAemRawCtaItemLabel(aemData.MENU_BTN_SURE)}</QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={onCancel}>
          {getAemRawCtaItemLabel(aemData.MENU_BTN_CANCEL)}
        </QeloButton>
      </>
    }
  >
    <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.MENU_LOGOUT_CONTENT, 'LOGOUT')}</Text>
  </NoticeSheet>
);
