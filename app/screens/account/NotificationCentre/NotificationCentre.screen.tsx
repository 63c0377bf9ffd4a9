/*
 * Lists the events that the backend holds for the user, page by page, and lets the user open or
 * delete them. Appearing reads the newest page, while scrolling near the end or deleting down to a
 * few cards reads the next one. Both merge into the same list and report what they fetched as
 * read. Refs hold the cursor, the lock and the deleted ids, because callbacks from older renders
 * must see their current values.
 */
import { useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { eventsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { handleNotification } from '#app/navigation/notifications/handleNotification';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import {
  deleteEventById,
  type EventHistoryItem,
  getEventsHistory,
  readEventById,
} from '#app/services/backend/iot';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { NotificationPermissionOverlay } from '../notificationPermission/NotificationPermissionOverlay';
import { useNotificationPermission } from '../notificationPermission/useNotificationPermission';
import { useCoveredWork } from '../useCoveredWork';
import { EventCard } from './EventCard';
import { joinEvents, readPayload } from './heldEvents';
import { SwipeToDelete } from './SwipeToDelete';

const PAGE_SIZE = 30;
/** Fewer cards may not fill the screen, and what cannot be scrolled never comes to its end. */
const FEW = 12;

/**
 * Turns the result pair into a value or an exception, so an empty answer fails like an error. A
 * missing next_page comes back as undefined, which ends the paging in readMore.
 */
async function fetchPage(cursor?: string) {
  const [answer, error] = await getEventsHistory(PAGE_SIZE, cursor);
  if (error || !answer) throw error ?? new Error('The answer is empty');
  return { events: answer.data?.events ?? [], next: answer.data?.next_page };
}

/**
 * Reports the unread ones in a single call, and clears the sign for new events after that call.
 * The events in the list are not touched, so their cards keep the unread bar for now.
 */
async function markRead(events: readonly EventHistoryItem[]) {
  const unread = events.filter(({ read }) => !read).map(({ event_id }) => event_id);
  if (unread.length === 0) return;
  await readEventById(unread);
  store.dispatch(eventsActions.setHasNewEvents(false));
}

/** What the backend has told the user so far; each message leads where it says. */
export function NotificationCentre({ componentId, aemData }: ScreenProps) {
  const { width } = useWindowDimensions();
  // Null means that nothing has been read yet and shows placeholders; an empty list shows the note
  // that there are no notifications.
  const [events, setEvents] = useState<EventHistoryItem[] | null>(null);
  const nextPage = useRef<string | undefined>(undefined);
  // A ref and not a state, as further scroll events can arrive before the next render and would
  // start the same page twice.
  const isFetchingMore = useRef(false);
  // Kept as long as the screen is mounted. A page requested before a deletion can still contain
  // the event, and this set keeps it from reappearing.
  const removed = useRef(new Set<string>());
  const leave = () => void Navigation.dismissModal(componentId);
  const { loader, runCovered } = useCoveredWork(leave);
  const { overlay } = useNotificationPermission(componentId);

  useBackKey(componentId, () => {
    leave();
    return true;
  });

  const isHeld = ({ event_id }: EventHistoryItem) => !removed.current.has(event_id);

  // Example: with two pages held, nextPage leads to the third. Returning here fetches the first
  // page again, and taking over its cursor would lead back to the second.
  const readLatest = async () => {
    const latest = await fetchPage();
    // Pages that were read before stay, and so does the way to the next one.
    if (!events?.length) nextPage.current = latest.next;
    // Works on the list held at this moment, not the one from when the request began, so pages or
    // deletions that came in between are kept. The fresh page goes first here and last in
    // readMore.
    setEvents((held) => joinEvents(latest.events, held ?? []).filter(isHeld));
    void markRead(latest.events);
  };

  // Does nothing without a cursor or while a page is on its way. The cursor moves on only after a
  // page has arrived, so a failed attempt asks for the same page again.
  const readMore = async () => {
    if (!nextPage.current || isFetchingMore.current) return;
    isFetchingMore.current = true;
    try {
      const more = await fetchPage(nextPage.current);
      nextPage.current = more.next;
      setEvents((held) => joinEvents(held ?? [], more.events).filter(isHeld));
      void markRead(more.events);
    } catch {
      // The next scroll to the end asks again.
    }
    // Reached after success and failure alike; otherwise one failed page would block all later
    // ones.
    isFetchingMore.current = false;
  };

  // Runs at each appearance, so coming back to the screen also brings in new events. The wait for
  // interactions keeps the request out of the opening animation.
  useNavigationAppear(componentId, {
    onAppear: () => runAfterInteractions(() => void runCovered(readLatest)),
  });

  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // The height still hidden below the visible part. With a content of 3000, a view of 800 and an
    // offset of 1850 it is 350, less than half the view (400), so the next page is fetched before
    // the end is reached.
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (below < layoutMeasurement.height / 2) void readMore();
  };

  // An event without a readable payload leads nowhere, and the screen stays open.
  const open = async (event: EventHistoryItem) => {
    const payload = readPayload(event);
    if (!payload) return;
    await Navigation.dismissAllModals();
    // The handler gets the target under cta, and null if the payload names none.
    const data = { ...payload, cta: payload.cta_action ?? null };
    // The target opens only after the modals are gone and the interactions have ended, one timer
    // turn later, so that it does not collide with the closing of this screen.
    runAfterInteractions(() => setTimeout(() => void handleNotification({ data }, false)));
  };

  // Takes the card away at once and does not wait for the backend. The id must be in removed
  // before the list is filtered, since isHeld looks there.
  const remove = ({ event_id }: EventHistoryItem) => {
    new AnalyticsHelper().logFirebaseEventClick('remove');
    removed.current.add(event_id);
    setEvents((held) => held?.filter(isHeld) ?? null);
    // Without an answer the event comes back with the next visit.
    if (event_id) void deleteEventById(event_id);
    // events is still the list of the last render, but isHeld already knows the deletion. Of 12
    // cards 11 are left, which is below FEW, so more are fetched.
    if (events && events.filter(isHeld).length < FEW) void readMore();
  };

  const words = useSpokenWords();
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <RectView src={ImageAssets.bg_rect_mid} dynamicTheme>
      <Header
        title={hyphenateText(getAemRawHeaderLabel(aemData.HOME_NOTIF_CENTRE_HEADER))}
        onPressRight={leave}
      />
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        onScroll={followScroll}
        scrollEventThrottle={100}
      >
        {events === null &&
          [1, 2].map((place) => (
            <SkeletonPlaceholder key={place} width={width - 52} height={100} style={styles.placeholder} />
          ))}
        {events?.length === 0 && (
          <View style={styles.nothing}>
            <View style={styles.ring}>
              <QORIcon name="bell" size={30} color={colors.white} />
            </View>
            <Text style={styles.nothingText}>{textOf('HOME_NO_NOTIFICATIONS')}</Text>
          </View>
        )}
        {events?.map((event) => (
          <SwipeToDelete
            key={event.event_id}
            label={`${words.remove}: ${readPayload(event)?.heading ?? ''}`}
            onDelete={() => remove(event)}
          >
            <EventCard event={event} aemData={aemData} onPress={() => void open(event)} />
          </SwipeToDelete>
        ))}
        {events?.length ? <Text style={styles.hint}>{textOf('HOME_SWIPE_LEFT')}</Text> : null}
      </ScrollView>
      <CustomLoader {...loader} />
      <NotificationPermissionOverlay
        ref={overlay}
        aemData={aemData}
        titleLabel={textOf('HOME_UPDATES')}
        showCloseOption
        onBack={leave}
      />
    </RectView>
  );
}

/**
 * Shared by width, height and radius: half of it as the radius makes the square a circle.
 */
const RING = ScaledValue(80);

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { flexGrow: 1, paddingVertical: ScaledValue(10) },
  placeholder: { marginHorizontal: 26, marginBottom: 10, borderRadius: 8 },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', rowGap: ScaledValue(24) },
  ring: {
    width: RING,
    height: RING,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: ScaledValue(3),
    borderColor: colors.white,
    borderRadius: RING / 2,
  },
  nothingText: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    letterSpacing: 1,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  hint: {
    paddingVertical: 10,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 11,
    lineHeight: 14,
    letterSpacing: 1,
    color: colors.grey,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
