/*
 * Shows one tile for each model the tenant supports and puts the chosen model in the store before
 * the next pairing screen opens. Each time the screen appears, the earlier choice is cleared once
 * interactions have ended, and a new choice calls that clearing off. The coming-soon look starts
 * from the tenant's service and the devices in the store, and is dropped if the usage database
 * shows that pods were used.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { DeviceProfiles } from '#app/foundation/devices';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { isCanadianDark, isSupportedService, type SupportedDeviceConfig } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { modelPicture } from './modelPicture';

/**
 * Compared with the label the tenant gives a model, not with its profile, so a model labelled
 * otherwise gets no suffix.
 */
const COMING_SOON_LABEL = 'Zandor';

const hasPelora = () => store.getState().devices.devices.some(({ type }) => type === DeviceProfiles.PELORA);

/** Whoever has used pods has the device that goes with them. */
async function hasUsedPods(): Promise<boolean> {
  // No database counts as no pods used.
  const database = await CurrentDbHolder.get();
  return !!database && !database.podstracker.isEmpty();
}

/** Lets the user say which model is to be paired. */
export function Pairing_SelectDeviceType({
  componentId,
  isModal,
  aemData,
  tenant,
}: ScreenProps & { isModal?: boolean }) {
  // Worked out once, at the first render. After that it can only go from true to false, so a
  // device paired while the screen is open does not change it.
  const [isComingSoon, setIsComingSoon] = useState(() => isSupportedService('COMING_SOON') && !hasPelora());
  // A ref, because choose must reach the latest handle and storing it needs no new render.
  const forgetting = useRef<{ cancel(): void } | null>(null);

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // Runs again whenever the user comes back to this screen, so the model chosen last time is
      // cleared then too.
      forgetting.current = runAfterInteractions(() => store.dispatch(devicesActions.clearDeviceType()));
    },
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once, as the screen opens.
  useEffect(() => {
    // The screen may first show the coming-soon look and lose it when the database answers.
    // Without that look there is nothing to find out, and the database is left alone.
    if (isComingSoon) void hasUsedPods().then((hasUsed) => hasUsed && setIsComingSoon(false));
  }, []);

  const close = () => {
    logClick('close');
    // A modal has to be dismissed, while a screen on a stack is popped; isModal tells which way
    // this one was opened.
    void (isModal ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
    // In React Native's back handling true means that the press has been dealt with, which keeps
    // the default action from running as well.
    return true;
  };
  useBackKey(componentId, close);

  const choose = (model: SupportedDeviceConfig) => {
    // A quick choice must not be forgotten with the one before it.
    forgetting.current?.cancel();
    // Dispatched before the push, so that the choice is in the store when the next screen opens.
    store.dispatch(devicesActions.setDeviceType(model));
    logClick(model.profile ?? '');
    pushStackScreen(componentId, Screens.Pairing_AlreadyUsedDevice, undefined, {
      modalComponentId: componentId,
    });
  };

  // Fills only the suffix on the matching tile. The pictures go by isComingSoon itself, so they
  // change even if the label has no text.
  const comingSoon = isComingSoon ? getAemRawTextLabel(aemData.SELECT_YOUR_DEVICE_COMING_SOON) : '';

  return (
    <RectView dynamicTheme>
      <Header title={getAemRawTextLabel(aemData.PAIRING_ADD_NEW_DEVICE)} onPressRight={close} />
      <View style={styles.content}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {getAemRawTextLabel(aemData.SELECT_YOUR_DEVICE_TITLE)}
        </Text>
        {tenant.supported_devices?.map((model) => (
          <TouchableOpacityEx
            key={model.profile}
            onPress={() => choose(model)}
            activeOpacity={0.8}
            style={styles.tile}
          >
            <Image
              source={modelPicture(model.profile, isCanadianDark(), isComingSoon)}
              resizeMode="cover"
              style={styles.picture}
              aria-hidden
            />
            <Text style={styles.label}>
              {model.label}
              {comingSoon && model.label === COMING_SOON_LABEL ? (
                <Text style={styles.bold}> {comingSoon}</Text>
              ) : null}
            </Text>
          </TouchableOpacityEx>
        ))}
      </View>
    </RectView>
  );
}

/**
 * The tiles share the height left by the title, up to 235 scaled units each. Picture and label are
 * both placed absolutely; the label comes later in the tile and so lies over the picture, whose
 * corners the tile's overflow cuts off.
 */
const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: ScaledValue(20), paddingBottom: ScaledValue(20), rowGap: 10 },
  title: {
    marginVertical: ScaledValue(18),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
    textAlign: 'center',
  },
  tile: { flex: 1, maxHeight: ScaledValue(235), borderRadius: ScaledValue(12), overflow: 'hidden' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  label: {
    position: 'absolute',
    left: ScaledValue(20),
    right: ScaledValue(20),
    bottom: ScaledValue(16),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(24),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
});
