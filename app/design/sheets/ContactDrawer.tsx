/*
 * Opens an info overlay with customer service's details: show() on the ref hands over the title
 * and body from the content, and the overlay gets the phone and e-mail rows through a render
 * callback. Each row is a link that puts its scheme before its own label and opens the result
 * outside the app. ContactRow is exported as well and can stand without the drawer.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { openExternal } from '#platform/web';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { QORIcon, type QORIconName } from '../icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { InfoOverlay, type InfoOverlayHandle } from './InfoOverlay';

export type ContactDrawerHandle = { show: () => void };

/** How to reach customer service: by phone or by e-mail. */
export function ContactDrawer({ aemData, ref }: { aemData: AemData; ref?: Ref<ContactDrawerHandle> }) {
  const overlay = useRef<InfoOverlayHandle>(null);

  // Depends on aemData, since show() reads the texts when it is called; without it the drawer
  // would open with the content of an earlier render.
  useImperativeHandle(
    ref,
    () => ({
      show: () => {
        overlay.current?.show({
          title: getAemRawHeaderLabel(aemData.NOTIF_PREF_CUS_HEADER),
          content: aemData.NOTIF_PREF_CUS_BODY?.getRaw('text', null, { textStyle: styles.text }),
        });
      },
    }),
    [aemData],
  );

  // Each row draws the line above itself, so the last one needs a closing line below.
  const renderContacts = () => (
    <>
      <ContactRow icon="phone" text={getAemRawTextLabel(aemData.NOTIF_PREF_CUS_PHONE)} scheme="tel:" />
      <ContactRow
        icon="mail-alert"
        text={getAemRawTextLabel(aemData.NOTIF_PREF_CUS_EMAIL)}
        scheme="mailto:"
        lowered
      />
      <View style={styles.divider} />
    </>
  );

  return <InfoOverlay ref={overlay} renderContacts={renderContacts} />;
}

type ContactRowProps = {
  icon: QORIconName;
  /**
   * Serves as label and as link target at once, so it must be a usable number or address as it
   * stands.
   */
  text: string;
  /**
   * The colon is part of the value because the two are joined directly: 'tel:' and '555' give
   * 'tel:555'.
   */
  scheme: 'tel:' | 'mailto:';
  /**
   * Shifts the icon alone down by 2 scaled units; the label keeps its place.
   */
  lowered?: boolean;
  /** Told of each press, also when there is nothing to open. */
  onPress?: () => void;
};

export function ContactRow({ icon, text, scheme, lowered, onPress }: ContactRowProps) {
  // The host's onPress runs first, during the press itself; the link is opened from a timer once
  // that event is over. An empty text sets no timer.
  const open = () => {
    onPress?.();
    // A phone that cannot open the link says so itself.
    if (text) setTimeout(() => openExternal(`${scheme}${text}`).catch(() => undefined));
  };
  return (
    <>
      <View style={styles.divider} />
      <TouchableOnce role="link" onPress={open} style={styles.row}>
        <QORIcon name={icon} size={16} color={colors.white} style={lowered && styles.lowered} />
        <Text style={styles.label}>{text}</Text>
      </TouchableOnce>
    </>
  );
}

const styles = StyleSheet.create({
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  divider: { height: ScaledValue(1), backgroundColor: colors.darkGrey },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: ScaledValue(17) },
  lowered: { top: ScaledValue(2) },
  label: {
    flexShrink: 1,
    marginLeft: ScaledValue(16),
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
});
