/*
 * Asks for the first and last name, checks both and pushes the next sign-up screen. Each useName
 * holds one name with its fault. The button and the submit key of the last field only set
 * isMoving; an effect then waits for the delay and runs move, which checks, keeps and hands over
 * the names. Where the tenant supports the sheet, it opens on arrival and again from the link.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { TouchableText } from '#app/design/buttons/TextLinks';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { leaveStep } from '../signup/leaveStep';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { AgeVerificationModal } from './AgeVerificationModal';
import { NameFaultPrompt, NameField } from './NameField';
import { useName } from './useName';

const analytics = new AnalyticsHelper();

/**
 * The time between the press and the check, in which the frame is busy and the button shows that
 * it is loading.
 */
const MOVE_DELAY_MS = 1000;

export function CreateAccount_FirstName_LastName({ componentId, aemData, tenant, accountData }: SignUpProps) {
  // Recalled once, on the first render. A later change of accountData does not overwrite what the
  // user has typed.
  const [known] = useState(() => recallSignUp(accountData));
  const first = useName(known.firstName ?? '', 'first_name');
  const last = useName(known.lastName ?? '', 'last_name');
  const [isMoving, setIsMoving] = useState(false);
  const sheet = useRef<BottomSliderHandle>(null);
  // These are the capitalised names, not the raw field values: "anna" in the field is kept as
  // "Anna", even if the field has not been left yet.
  const names = { firstName: first.text, lastName: last.text };
  // A tenant without a list of services counts as one without the sheet.
  const hasSheet = tenant.supported_services?.includes(SupportedServices.ONBOARDING_AV_MODAL) ?? false;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the sheet rises by itself only on arrival.
  useEffect(() => {
    // Refs are attached before effects run, so the handle is already there on the first render
    // that has a sheet.
    if (hasSheet) sheet.current?.show();
  }, []);

  // Hands over the names without checking them, so half-typed ones go along too.
  const goBack = () => leaveStep(componentId, names);

  const move = () => {
    // Has to be undone before the check. Were it still true after a fault, the next press would
    // change nothing and the effect would not start another timer.
    setIsMoving(false);
    analytics.logFirebaseEventClick('next');
    // The submit key gets here even when the button is disabled, so the check cannot be left to
    // the button. With filter both names are checked and both faults shown; a search for the first
    // wrong one would stop early.
    const wrong = [first, last].filter((name) => !name.isRight());
    if (wrong.length > 0) {
      wrong[0]?.focus();
      return;
    }
    Keyboard.dismiss();
    keepSignUp(names);
    // The names come last in the spread, so they win over older ones in accountData.
    pushStackScreen(componentId, Screens.CreateAccount_Dob_Gender, undefined, {
      accountData: { ...accountData, ...names },
    });
  };

  // The effect below runs only when isMoving changes, so its timer would hold the move of that one
  // render, with the names as they were then. Through the ref it calls the newest move, which sees
  // what was typed during the delay.
  const latestMove = useRef(move);
  latestMove.current = move;
  useEffect(() => {
    if (!isMoving) return;
    const timer = setTimeout(() => latestMove.current(), MOVE_DELAY_MS);
    // Leaving the screen within the delay cancels the move, so no screen is pushed after the user
    // has gone.
    return () => clearTimeout(timer);
  }, [isMoving]);

  const explain = () => {
    analytics.logFirebaseEventClick('why');
    sheet.current?.show();
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.DETAIL_HEADER)}
      onBack={goBack}
      onShown={hasSheet ? undefined : first.focus}
      isBusy={isMoving}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
          {textOf('REGISTRATION_PRIVACY_POLICY')}
        </PrivacySentence>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_NEXT),
        // A second call while isMoving is true changes no state, so the timer is not restarted and
        // one move follows.
        onPress: () => setIsMoving(true),
        disabled: [first, last].some(({ text, fault }) => !text || fault),
        loading: isMoving,
      }}
      sheet={
        hasSheet && (
          <AgeVerificationModal ref={sheet} aemData={aemData} onClose={() => sheet.current?.hide()} />
        )
      }
    >
      <NameField
        {...first.props}
        kind="FIRST_NAME"
        aemData={aemData}
        autofill="given-name"
        returnKeyType="next"
        onSubmitEditing={last.focus}
      />
      <NameField
        {...last.props}
        kind="LAST_NAME"
        aemData={aemData}
        autofill="family-name"
        returnKeyType="next"
        onSubmitEditing={() => setIsMoving(true)}
      />
      {hasSheet ? (
        <View style={styles.note}>
          <Text style={styles.text}>{textOf('REGISTRATION_AV_ALERT_NOTE')}</Text>
          <TouchableText onPress={explain} style={styles.why}>
            {textOf('REGISTRATION_AV_ALERT_WHY_LINK')}
          </TouchableText>
        </View>
      ) : (
        <Text style={styles.text}>{textOf('REGISTRATION_MSG_PHOTO_ID')}</Text>
      )}
      <NameFaultPrompt kind="FIRST_NAME" aemData={aemData} fault={first.fault} />
      <NameFaultPrompt kind="LAST_NAME" aemData={aemData} fault={last.fault} />
    </SignUpFrame>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', flexWrap: 'wrap', columnGap: ScaledValue(6) },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
  },
  why: { marginTop: 0, alignSelf: 'flex-start' },
});
