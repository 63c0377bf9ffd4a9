/*
 * Lays out a consent page in two stages: the header comes at once, the backdrop, texts and buttons
 * once running interactions have finished. The only state kept here is that readiness. Consent,
 * the busy flag and what the presses lead to belong to the caller, who gets them through
 * callbacks.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { appear } from '#app/design/motion/motion';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { runAfterInteractions } from '#platform/interactions';
import { splash } from '#platform/splash';

type OptInPageProps = {
  /**
   * Rendered outside the body, so it is there before the rest is ready and still takes touches
   * while the page is busy.
   */
  header: ReactNode;
  icon: QORIconName;
  title: string;
  /**
   * The first text is set in a stronger font. Each text also serves as its React key, so no two
   * may be the same.
   */
  texts: readonly string[];
  /** A card that says how to take the answer back. */
  wayBack: ReactNode;
  /**
   * Called without the press event, so a handler with optional parameters does not receive it by
   * accident.
   */
  onWayBack: () => void;
  /** Stands above the button. */
  note?: ReactNode;
  enableLabel: string;
  onEnable: () => void;
  /**
   * Shows the button as loading and stops touches on the whole body, including the way back and
   * the privacy link.
   */
  isBusy: boolean;
  /**
   * May carry markup, as it goes through the HTML parser. Without it the link is left out and
   * `onPrivacyNotice` is never called.
   */
  privacyNotice?: string;
  onPrivacyNotice?: () => void;
};

/** Asks whether a feature may do its work. */
export function OptInPage({
  header,
  icon,
  title,
  texts,
  wayBack,
  onWayBack,
  note,
  enableLabel,
  onEnable,
  isBusy,
  privacyNotice,
  onPrivacyNotice,
}: OptInPageProps) {
  // Stays false during the opening, so that the mask image and the texts are not rendered while a
  // transition is running.
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    // The splash does not wait for readiness; the dark screen with its header is enough to show.
    splash.hide();
    const opening = runAfterInteractions(() => setIsReady(true));
    // Leaving early cancels the waiting callback, so that no state is set for a page that is gone.
    return () => opening.cancel();
  }, []);

  // Order matters here: the backdrop fills the screen and comes first, so the header and the body
  // are drawn over it.
  return (
    <View style={styles.screen}>
      {isReady && (
        <View style={[StyleSheet.absoluteFill, styles.backdrop]} aria-hidden>
          <Image source={ImageAssets.fmv_blur_mask} resizeMode="cover" style={styles.mask} />
        </View>
      )}
      {header}
      {isReady && (
        <View style={[styles.body, isBusy && styles.busy]}>
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.ring}>
              <QORIcon name={icon} size={32} />
            </View>
            <Text role="heading" aria-level={2} style={styles.title}>
              {title}
            </Text>
            {texts.map((text, index) => (
              <Text key={text} style={[gateTexts.text, index === 0 && gateTexts.strong]}>
                {text}
              </Text>
            ))}
            <TouchableOnce onPress={() => onWayBack()} style={styles.card}>
              {wayBack}
            </TouchableOnce>
          </ScrollView>
          <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
            {note}
            <QeloButton loading={isBusy} onPress={onEnable}>
              {enableLabel}
            </QeloButton>
            {privacyNotice && (
              <Button type={ButtonTypes.TouchableText} onPress={onPrivacyNotice} style={styles.link}>
                <HTMLParser textAlign="center" textStyle={styles.linkText}>
                  {privacyNotice}
                </HTMLParser>
              </Button>
            )}
          </CtaButtonsContainer>
        </View>
      )}
    </View>
  );
}

/**
 * Shared with the page that explains how to disable a tracker, so a change here shows there too.
 */
export const gateTexts = StyleSheet.create({
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
  strong: { fontFamily: fontFamilies.MontserratSemiBold },
});

/**
 * Width and height of the ring around the icon; half of it, 33.5, as the corner radius makes the
 * square a circle.
 */
const RING = 67;

/**
 * The privacy link has an automatic height so that a long notice can wrap, and a least height of
 * 44 so that a short one remains easy to press.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  mask: { width: '100%', height: '100%' },
  body: { flex: 1, ...appear(150) },
  busy: { pointerEvents: 'none' },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(16),
    paddingHorizontal: ScaledValue(32),
    paddingVertical: ScaledValue(20),
  },
  ring: {
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    borderWidth: 2,
    borderColor: colors.mint,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(28),
    lineHeight: ScaledLine(34),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    rowGap: ScaledValue(6),
    marginTop: ScaledValue(12),
    paddingVertical: ScaledValue(16),
    paddingHorizontal: ScaledValue(20),
    borderRadius: ScaledValue(10),
    backgroundColor: 'rgba(42, 42, 42, 0.85)',
  },
  buttons: { paddingTop: ScaledValue(8), paddingBottom: ScaledValue(24) },
  link: { backgroundColor: 'transparent', height: 'auto', minHeight: 44, alignSelf: 'center' },
  linkText: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.white,
    textDecorationLine: 'underline',
  },
});
