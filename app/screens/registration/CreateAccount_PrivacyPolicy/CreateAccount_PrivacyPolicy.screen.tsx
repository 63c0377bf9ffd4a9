/*
 * Shows the privacy texts of the sign-up and creates the account when its button is pressed. A
 * light market arrives with account data and a payload already built, while a dark one reads the
 * kept sign-up data and builds its payload at the press. Both paths meet in one handler, which
 * replaces the root screen when it gets a next screen and otherwise gives the button back for
 * another try.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { isCanadianLight } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { createAccount, createDarkAccount } from '../signup/accountCreation';
import { type CreateUserPayload, createDarkUserPayload } from '../signup/createUserPayload';
import { formLooks } from '../signup/formLooks';
import { openAppPrivacyNotice, openWebPage } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { readSignUp, type SignUpProps } from '../signup/signUpData';
import { TextLink } from '../signup/TextLink';

type PrivacyPolicyProps = SignUpProps & {
  /** Ready to be sent; dark markets build theirs here. */
  createUserPayload?: CreateUserPayload;
};

const analytics = new AnalyticsHelper();

export function CreateAccount_PrivacyPolicy({
  componentId,
  aemData,
  tenant,
  accountData,
  createUserPayload,
}: PrivacyPolicyProps) {
  const [loading, setLoading] = useState(false);
  // A ref changes at once, while the loading state takes effect with the next render; without it
  // two quick presses could both start a creation.
  const isCreating = useRef(false);
  // Compares with false itself, so a tenant whose flag is missing is treated as light.
  const isDark = tenant.light === false;

  const send = async () => {
    if (isDark) {
      const data = readSignUp();
      return createDarkAccount(data, await createDarkUserPayload(data));
    }
    // Gives a falsy value when either prop is missing, which the caller handles just like a
    // creation that led to no next screen.
    return accountData && createUserPayload && createAccount(accountData, createUserPayload);
  };

  const create = async () => {
    if (isCreating.current) return;
    isCreating.current = true;
    setLoading(true);
    analytics.logFirebaseEventClick('create_account');
    const next = await send();
    // After success the flag and the spinner stay set, so no second account can be started while
    // the root is being replaced.
    if (next) {
      pushRootScreen(next.screen, undefined, next.props);
      return;
    }
    isCreating.current = false;
    setLoading(false);
  };

  const openConditionsOfSale = () => {
    analytics.logFirebaseEventClick(Events.TERMS_AND_COND);
    openWebPage(tenant.urls.WEBVIEW_CONDITIONS_OF_SALE);
  };

  const goBack = () => {
    // What is being created cannot be left.
    if (!loading) void Navigation.pop(componentId);
  };
  const canGoBack = isCanadianLight();
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_TAC_HEADER)}
      onBack={canGoBack ? goBack : undefined}
      // Behind a passed verification there is nothing to return to.
      onBackKey={() => {
        // Outside the Canadian light market nothing is popped, and the result is true just while
        // loading or when sign-up demands a verification.
        if (canGoBack) goBack();
        return canGoBack || loading || AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp;
      }}
      isBusy={loading}
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_CREATE_ACCOUNT),
        onPress: create,
        loading,
      }}
    >
      <Text style={formLooks.text}>{textOf('REGISTRATION_PROVIDED_ACCOUNT')}</Text>
      <View style={styles.privacy}>
        <Text role="heading" aria-level={3} style={formLooks.caption}>
          {textOf('REGISTRATION_SUBTITLE_PRIVACY')}
        </Text>
        <TextLink onPress={() => openAppPrivacyNotice(tenant)}>{textOf('REGISTRATION_LINK_PP')}</TextLink>
        {!isDark && <TextLink onPress={openConditionsOfSale}>{textOf('REGISTRATION_LINK_OCOS')}</TextLink>}
      </View>
    </SignUpFrame>
  );
}

const styles = StyleSheet.create({ privacy: { marginTop: 20 } });
