/*
 * Shows the countries, takes a choice from MarketSelector and prepares that market before moving
 * on. The list comes from an early request if it has arrived, otherwise from fetchTenants, which
 * the retry button and the end of maintenance can start again. MarketSelector sets the choice to
 * null while it is incomplete, and this disables the confirm button. Confirming loads the
 * preparation code, runs it and opens the next screen only when no error comes back; both ways of
 * failing end in an alert.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { showAlert } from '#app/design/feedback/alerts';
import { Loader } from '#app/design/feedback/Loader';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { fail } from '#app/foundation/resultPair';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { BannerNetworkOffline } from '#app/navigation/banners';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { maintenance } from '#app/services/http/maintenance';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { type MarketChoice, MarketSelector } from './MarketSelector';
import { fetchMarkets, takeEarlyMarkets } from './marketList';
import type { TenantListEntry } from './markets';

type SelectCountryProps = { componentId: string };

const texts = {
  title: 'SELECT COUNTRY',
  confirm: 'CONFIRM',
  retry: 'RETRY',
  close: 'CLOSE',
  error: 'An error occurred',
  noCountries: 'The countries could not be loaded. Please check your internet connection and try again.',
  noMarket: 'This country could not be loaded. Please check your internet connection and try again.',
};

/**
 * An entry without the flag is shown; only one that carries it as false is left out.
 */
const isOffered = ({ to_show_in_global_country_selection: isShown = true }: TenantListEntry) => isShown;

/** The first screen of a new installation. No market is known yet, so its texts are its own. */
export function Onboarding_SelectCountry({ componentId }: SelectCountryProps) {
  // Must stay a function: taking the early markets empties their store, so a plain call would run
  // on later renders too and use up a list that nobody sees.
  const [tenants, setTenants] = useState(() => takeEarlyMarkets().filter(isOffered));
  const [hasFailed, setHasFailed] = useState(false);
  const [choice, setChoice] = useState<MarketChoice | null>(null);
  const [loading, setLoading] = useState(false);
  // A ref changes at once, while the loading state changes with the next render. Two quick presses
  // would both get past a check of the state.
  const isConfirming = useRef(false);

  // The splash stays up until this screen has appeared, so no empty frame shows in between.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  const fetchTenants = async () => {
    // Takes away the failure notice and ends the wait for maintenance to be over. A second failure
    // sets the flag again and so starts a new wait.
    setHasFailed(false);
    setLoading(true);
    const [markets, error] = await fetchMarkets();
    // An empty answer arrives here as a failure as well, because fetchMarkets does not return an
    // empty list as a success.
    if (!markets) {
      setHasFailed(true);
      // Loading ends only with the press on OK, so the notice with its retry button appears after
      // the alert and not behind it.
      showAlert(texts.error, error, [{ text: 'OK', style: 'cancel', onPress: () => setLoading(false) }]);
      return;
    }
    setTenants(markets.filter(isOffered));
    setLoading(false);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is fetched when the screen is created.
  useEffect(() => {
    // Nothing is requested when the early list was there in time.
    if (tenants.length === 0) void fetchTenants();
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: all that it reads is whether the list has failed.
  useEffect(() => (hasFailed ? maintenance.onOver(fetchTenants) : undefined), [hasFailed]);

  const openNextScreen = () => {
    // Asked only after the preparation, because the answer depends on the market that has just
    // become current. The age gate goes on top of this screen's stack, whereas Landing becomes the
    // new root.
    if (isSupportedService(SupportedServices.ONBOARDING_SOFT_AGE_VERIFICATION)) {
      pushStackScreen(componentId, Screens.Onboarding_SoftAV);
    } else {
      pushRootScreen(Screens.Landing);
    }
  };

  const confirm = async () => {
    if (!choice || isConfirming.current) return;
    isConfirming.current = true;
    new AnalyticsHelper().logFirebaseEventClick('next');
    setLoading(true);
    // The preparation reports some failures as a pair and throws others, such as missing texts,
    // and the import itself can fail. The catch turns the thrown ones into a pair, so one check of
    // the error covers them.
    const [, error] = await import('./prepareChosenMarket')
      .then(({ prepareChosenMarket }) => prepareChosenMarket(choice))
      .catch(fail);
    setLoading(false);
    // Released before the alert opens, or its retry button would be stopped by the guard at the
    // top.
    isConfirming.current = false;
    if (!error) openNextScreen();
    else
      showAlert(texts.error, texts.noMarket, [
        { text: texts.close, style: 'cancel' },
        { text: texts.retry, onPress: confirm },
      ]);
  };

  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle>{texts.title}</SectionTitle>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {tenants.length > 0 && <MarketSelector data={tenants} onComplete={setChoice} />}
        {hasFailed && !loading && (
          <View style={styles.failure}>
            <Text style={styles.failureText}>{texts.noCountries}</Text>
            <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={fetchTenants}>
              {texts.retry}
            </QeloButton>
          </View>
        )}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={!choice} onPress={confirm}>
          {texts.confirm}
        </QeloButton>
      </CtaButtonsContainer>
      <BannerNetworkOffline />
      <Loader loading={loading} />
    </RectView>
  );
}

/**
 * The content may grow to the full height of the scroll view, which lets the failure notice fill
 * it and stand in the middle.
 */
const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: ScaledValue(28), paddingTop: ScaledValue(28) },
  failure: { flex: 1, justifyContent: 'center', rowGap: ScaledValue(24) },
  failureText: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textAlign: 'center',
  },
});
