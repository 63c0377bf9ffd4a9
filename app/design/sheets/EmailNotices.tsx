/*
 * Draws two bottom sheets about a mail, one for a password reset and one for confirming an
 * account, on one shared layout. The layout takes header, marked-up body, address and buttons, and
 * hands the ref and the shown and dismissed callbacks on to BottomSlider, so the owner opens the
 * sheet through that handle. The password sheet keeps no state of its own. The account sheet keeps
 * a single value that picks body text, buttons, loading sign and error line, and that value
 * returns to its start when the sheet is dismissed.
 */
import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ResultPair } from '#app/foundation/resultPair';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { CtaButtonsContainer } from '../buttons/CtaButtonsContainer';
import { QeloButton } from '../buttons/QeloButton';
import { TouchableText } from '../buttons/TextLinks';
import { RectView } from '../chrome/RectView';
import { COMMON } from '../feedback/alerts';
import { InfoPrompt, PromptTypes } from '../feedback/InfoPrompt';
import { QORIcon } from '../icons/QORIcon';
import { ImageAssets } from '../images/ImageAssets';
import { HTMLParser } from '../texts/HTMLParser';
import { inUserLanguage } from '../texts/ownWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { BottomSlider, type BottomSliderHandle } from './BottomSlider';
import { OverlayHeader } from './OverlayHeader';

type EmailNoticeProps = {
  header: string;
  body: string;
  /**
   * Null or missing leaves the dark box standing at its fixed height with nothing in it.
   */
  email?: string | null;
  onShown?: () => void;
  onDismissed?: () => void;
  children: ReactNode;
  ref?: Ref<BottomSliderHandle>;
};

/**
 * The children go into the button container at the foot, not into the text. The address is held to
 * one line, so a long one is cut short and the box keeps its height.
 */
function EmailNotice({ header, body, email, onShown, onDismissed, children, ref }: EmailNoticeProps) {
  return (
    <BottomSlider ref={ref} onShown={onShown} onDismissed={onDismissed}>
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg style={styles.panel}>
        <OverlayHeader label={header} />
        <View style={styles.middle}>
          <QORIcon name="mail-alert" size={75} color={colors.white} style={styles.icon} />
          <View style={styles.body}>
            <HTMLParser
              id="VERIFY_EMAIL_BODY"
              textAlign="center"
              textStyle={styles.text}
              boldTextStyle={styles.bold}
            >
              {body}
            </HTMLParser>
          </View>
          <View style={styles.emailBox}>
            <Text style={styles.email} numberOfLines={1}>
              {email}
            </Text>
          </View>
        </View>
        <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
          {children}
        </CtaButtonsContainer>
      </RectView>
    </BottomSlider>
  );
}

type CheckEmailOverlayProps = {
  aemData: AemData;
  email?: string | null;
  onDismiss?: () => void;
  onShown?: () => void;
  onDismissed?: () => void;
  ref?: Ref<BottomSliderHandle>;
};

/** Tells that the mail for a new password is on its way. */
export function CheckEmailOverlay({ aemData, onDismiss, ...notice }: CheckEmailOverlayProps) {
  // onDismiss is taken out of the rest because it belongs to the button; onDismissed travels on
  // with the ref to the slider. Nothing here hides the sheet on a press, that is left to
  // onDismiss.
  return (
    <EmailNotice
      {...notice}
      header={getAemRawHeaderLabel(aemData.PWD_RST_HEADER)}
      body={getAemRawTextLabel(aemData.PWD_RST_CONTENT)}
    >
      <QeloButton onPress={onDismiss}>{getAemRawCtaItemLabel(aemData.PWD_RST_BTN_DISMISS)}</QeloButton>
    </EmailNotice>
  );
}

type VerifyAccountOverlayProps = {
  aemData: AemData;
  email?: string | null;
  onLogin?: () => void;
  /** Has the mail sent once more. */
  onEmailNotReceived?: () => Promise<ResultPair<unknown>>;
  ref?: Ref<BottomSliderHandle>;
};

/** Asks for the confirmation of the e-mail address and can have the mail sent once more. */
export function VerifyAccountOverlay({
  aemData,
  email,
  onLogin,
  onEmailNotReceived,
  ref,
}: VerifyAccountOverlayProps) {
  // Starts at 'sent' because the sheet tells of a mail already out. The user's complaint leads to
  // 'missed', the button there to 'sending', and the answer to 'sent' or 'failed'; from 'failed'
  // the same button starts another try.
  const [mail, setMail] = useState<'sent' | 'missed' | 'sending' | 'failed'>('sent');

  const resend = async () => {
    // A press that comes while a request is running is dropped instead of asking for another mail.
    if (mail === 'sending') return;
    // This also takes the error line of an earlier try away, as it is drawn for 'failed' alone.
    setMail('sending');
    // Failure is read from the second item of the pair. The callback is optional, and without it
    // the empty array keeps the destructuring from throwing on undefined.
    const [, error] = (await onEmailNotReceived?.()) ?? [];
    // `mail` still holds the value from the press, so the updater below asks for the current one.
    // Example: the user presses, dismisses the sheet, which sets 'sent', and then an error
    // arrives: `now` is 'sent', 'failed' is dropped, and the next opening starts with the first
    // view.
    const outcome = error ? 'failed' : 'sent';
    // The sheet may have been closed meanwhile.
    setMail((now) => (now === 'sending' ? outcome : now));
  };
  // Sends nothing yet: it logs the press and switches to the view with the resend button.
  const offerResending = () => {
    new AnalyticsHelper().logFirebaseEventClick('email_not_received');
    setMail('missed');
  };

  // 'missed', 'sending' and 'failed' share one text, so the words stay put while a resend runs and
  // when it fails.
  const body =
    mail === 'sent'
      ? aemData.REGISTRATION_EMAIL_CONFIRMATION_CONTENT
      : aemData.REGISTRATION_VERIFY_ACCOUNT_CONTENT;
  // The slider's onDismissed is used up by the reset, which is why the props offer none to the
  // owner. A resend that works also ends at 'sent' and so brings the login button back.
  return (
    <EmailNotice
      ref={ref}
      email={email}
      onDismissed={() => setMail('sent')}
      header={getAemRawHeaderLabel(aemData.REGISTRATION_VERIFY_ACCOUNT_HEADER)}
      body={getAemRawTextLabel(body)}
    >
      {mail === 'sent' ? (
        <>
          <QeloButton onPress={onLogin}>
            {getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_CONTINUE_LOGIN)}
          </QeloButton>
          <TouchableText onPress={offerResending}>
            {getAemRawTextLabel(aemData.REGISTRATION_BTN_EMAIL_NOT_RECEIVED)}
          </TouchableText>
        </>
      ) : (
        <>
          {mail === 'failed' && (
            <InfoPrompt type={PromptTypes.Error}>{inUserLanguage(COMMON.EXCEPTION_MESSAGE)}</InfoPrompt>
          )}
          <QeloButton loading={mail === 'sending'} onPress={resend}>
            {getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_RESEND_EMAIL)}
          </QeloButton>
        </>
      )}
    </EmailNotice>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: ScaledValue(22) },
  middle: { paddingTop: ScaledValue(36), paddingHorizontal: ScaledValue(27) },
  icon: { alignSelf: 'center' },
  body: { marginTop: ScaledValue(28), marginHorizontal: ScaledValue(12) },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  bold: { fontWeight: 'bold' },
  emailBox: {
    height: ScaledValue(50),
    marginTop: ScaledValue(29),
    paddingHorizontal: ScaledValue(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    borderRadius: ScaledValue(8),
  },
  email: {
    maxWidth: '100%',
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  buttons: { paddingHorizontal: ScaledValue(27), paddingBottom: ScaledValue(20) },
});
