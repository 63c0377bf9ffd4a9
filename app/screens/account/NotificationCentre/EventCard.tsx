/*
 * Shows one event of the history as a card with a coloured bar, its age, up to two texts and a
 * picture. The texts and the picture come from the payload, the bar and the age from the event
 * itself. The card keeps no state and leaves the press to its caller.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnceWithoutFeedback } from '#app/design/buttons/TouchableOnce';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, fontFamilies } from '#app/design/tokens';
import { useDateLocale } from '#app/screens/tracking/useDateLocale';
import type { EventHistoryItem } from '#app/services/backend/iot';
import { NotificationCategories } from '#app/services/notifications/notificationVocabulary';
import { suggestionPicture } from '../NotificationOverlay/SuggestionsIcons';
import { ageOf, readPayload } from './heldEvents';

type EventCardProps = {
  event: EventHistoryItem;
  aemData: AemData;
  onPress: () => void;
};

export function EventCard({ event, aemData, onPress }: EventCardProps) {
  const locale = useDateLocale();
  // An event whose payload cannot be read yields an empty object. The card then still shows its
  // age and the default picture, without heading or description.
  const { heading, description, category, icon } = readPayload(event) ?? {};
  // The words that ageOf needs for recent events, looked up here so that it stays free of content
  // keys.
  const texts = {
    now: getAemRawTextLabel(aemData.HOME_NOW),
    minutesAgo: getAemRawTextLabel(aemData.HOME_MINS_AGO),
    hoursAgo: getAemRawTextLabel(aemData.HOME_H_AGO),
  };
  // The icon counts for suggestions alone; any other category, or none, gets the logo.
  const picture =
    category === NotificationCategories.SUGGESTIONS
      ? suggestionPicture(icon)
      : ImageAssets.notification_background_logo;

  // The bar is drawn for read events too, just without colour, so the texts start at the same
  // place on each card.
  return (
    <TouchableOnceWithoutFeedback onPress={onPress} style={styles.card}>
      <View style={[styles.bar, !event.read && styles.unread]} />
      <View style={styles.texts}>
        <Text style={styles.age}>{ageOf(event, texts, locale)}</Text>
        {heading ? <Text style={styles.heading}>{heading}</Text> : null}
        {description ? <Text style={styles.description}>{description}</Text> : null}
      </View>
      <Image source={picture} resizeMode="contain" style={styles.picture} aria-hidden />
    </TouchableOnceWithoutFeedback>
  );
}

/**
 * The hidden overflow clips the bar to the rounded corners. The bar needs its own alignSelf to
 * fill the height, because the row centres its children.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 83,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  bar: { alignSelf: 'stretch', width: 8 },
  unread: { backgroundColor: colors.mint },
  texts: { flex: 1, rowGap: 3, paddingVertical: 14, paddingHorizontal: 10 },
  age: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 11,
    lineHeight: 14,
    color: colors.darkGrey,
  },
  heading: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 15,
    letterSpacing: 1.2,
    color: colors.xoltBlack,
    textTransform: 'uppercase',
  },
  description: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 12,
    lineHeight: 16,
    color: colors.charcoal,
  },
  picture: { width: 60, height: 60, marginRight: 12 },
});
