/*
 * Shows a modal that explains why notifications are needed and offers a button to the phone's
 * settings. The host opens and closes it through a ref handle instead of a prop, and can ask
 * through that handle whether it is up. Visibility is therefore kept twice, as state for drawing
 * and as a ref for reading, and both are set together.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { AppModal } from '#app/design/chrome/AppModal';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { permissions } from '#platform/permissions';

/**
 * What the host gets through its ref. isShown answers at once, even before a show() or hide() has
 * been drawn.
 */
export type NotificationPermissionHandle = { show(): void; hide(): void; isShown(): boolean };

/**
 * Without onBack the cross does nothing, and without showCloseOption there is no link either; then
 * only the handle's hide() takes the cover away.
 */
type NotificationPermissionOverlayProps = {
  aemData: AemData;
  titleLabel?: string;
  /** Adds a link that only takes the cover away. */
  showCloseOption?: boolean;
  /** Leaves the host, once the cross has taken the cover away. */
  onBack?: () => void;
  ref?: Ref<NotificationPermissionHandle>;
};

/**
 * Gives the cover a moment to go before the host is left.
 */
const BEFORE_LEAVING_MS = 100;

/** Covers a screen that is of no use while the phone keeps the app's notifications back. */
export function NotificationPermissionOverlay({
  aemData,
  titleLabel = ' ',
  showCloseOption,
  onBack,
  ref,
}: NotificationPermissionOverlayProps) {
  const [isVisible, setIsVisible] = useState(false);
  // A state value would stay that of the last render, so a caller asking right after show() would
  // still be told false.
  const isShown = useRef(false);
  // The one place that changes visibility; setting only one of the two would let the handle and
  // the screen disagree.
  const show = (shown: boolean) => {
    isShown.current = shown;
    setIsVisible(shown);
  };
  useImperativeHandle(ref, () => ({
    show: () => show(true),
    hide: () => show(false),
    isShown: () => isShown.current,
  }));

  // Serves both the header's cross and the modal's own request to close.
  const close = () => {
    // The ref turns false with the first press, so a second one during the wait does not call
    // onBack again.
    if (!onBack || !isShown.current) return;
    show(false);
    setTimeout(onBack, BEFORE_LEAVING_MS);
  };

  return (
    <AppModal visible={isVisible} animationType="fade" onRequestClose={close}>
      <RectView src={ImageAssets.bg_rect_mid} isPopupBg>
        <Header title={titleLabel} onPressRight={close} />
        <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
          <View>
            <QORIcon name="bell" size={50} color={colors.white} />
            <View style={styles.dot} />
          </View>
          <Text role="heading" aria-level={2} style={styles.title}>
            {getAemRawTextLabel(aemData.HOME_UPDATE_SETTINGS_TITLE)}
          </Text>
          <Text style={styles.text}>{getAemRawTextLabel(aemData.HOME_NOTIF_DISABLED_ANDROID)}</Text>
        </ScrollView>
        <CtaButtonsContainer transparentBackground>
          <QeloButton onPress={permissions.openAppSettings}>
            {getAemRawCtaItemLabel(aemData.HOME_BTN_ANDROID_SETTINGS)}
          </QeloButton>
          {showCloseOption && (
            <TouchableText onPress={() => show(false)}>
              {getAemRawTextLabel(aemData.HOME_NOTIF_UPDATES_LINK)}
            </TouchableText>
          )}
        </CtaButtonsContainer>
      </RectView>
    </AppModal>
  );
}

/**
 * Half of it is the corner radius, which makes the square a circle.
 */
const DOT = 15;

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(24),
    padding: ScaledValue(28),
  },
  dot: {
    position: 'absolute',
    top: 0,
    right: 2,
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
    backgroundColor: '#E53237',
  },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(32),
    lineHeight: ScaledLine(38),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textAlign: 'center',
  },
});
