/*
 * Builds the account page: the user's name and address, the account services that the market
 * supports, the marketing switches and the way to log out. Web pages are opened through
 * `openPage`, which looks up an address first and handles one page at a time, while other buttons
 * push a screen of the app or open a mail. Logging out goes from the button to `LogoutOverlay` and
 * from there to `proceedToLogout`. The page can be a screen, a modal or a home tab, and
 * `useLeaving` and the loader take account of that.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  extractInitials,
  getAemRawCtaItemLabel,
  getAemRawHeaderLabel,
  getAemRawTextLabel,
} from '#app/content/labels';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { HealthScrollView } from '#app/design/chrome/HealthScrollView';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { Loader } from '#app/design/feedback/Loader';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { openOutside } from '#app/foundation/openOutside';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import type { SupportedService } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { tabIds } from '#app/navigation/tabIds';
import { useLifetime } from '#app/navigation/useLifetime';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { useCoveredWork } from '../useCoveredWork';
import { useLeaving } from '../useLeaving';
import { AccountSection } from './AccountSection';
import { downloadAddress, signedInAddress } from './accountPages';
import { LogoutOverlay } from './LogoutOverlay';
import { logOut } from './logOut';
import { MarketingComunications } from './MarketingComunications';

type MyAccountProps = ScreenProps & {
  fullName?: string;
  email?: string;
  isModal?: boolean;
  /** One of the home tabs; its `componentId` is that of the home screen. */
  isFromHomeTabs?: boolean;
  /**
   * Passed on inverted, so leaving it out hides the homepage header.
   */
  showHomepageHeader?: boolean;
};

/** Who is signed in, what they may do with their account, and the way out. */
export function MyAccount({
  componentId,
  tenant,
  aemData,
  fullName,
  email,
  isModal,
  isFromHomeTabs,
  showHomepageHeader,
}: MyAccountProps) {
  // Name of the page whose address is being looked up, or null. It shows the spinner on the
  // matching button and blocks the others at the same time.
  const [openingPage, setOpeningPage] = useState<string | null>(null);
  // Covers the page with a loader, holds back leaving and stops a second logout, all from the
  // moment the user confirms.
  const [isLeaving, setIsLeaving] = useState(false);
  const logoutSheet = useRef<BottomSliderHandle>(null);
  const contacts = useRef<ContactDrawerHandle>(null);
  // Tells work that is still under way whether the screen has gone in the meantime.
  const lifetime = useLifetime();
  const isTabInFront = useAppSelector(({ tabs }) => tabs.homeTabsIndex === tabIds.TAB_MY_ACCOUNT);
  // True for a home tab that is not in front. A page opened as its own screen is never hidden,
  // whatever tab the store names.
  const isHidden = isFromHomeTabs && !isTabInFront;

  // Outside the home tabs `tab` is undefined, so the store's active tab plays no part there.
  const leave = useLeaving({
    componentId,
    isModal,
    tab: isFromHomeTabs ? { isInFront: isTabInFront } : undefined,
    isHeld: isLeaving,
  });
  // Its cross leads to the page below it and not out: without an answer from the backend nobody could log out.
  const { loader, runCovered } = useCoveredWork(() => logClick('close'));
  // Tied to the screen appearing and not to its mounting, and asked for with the id the page was
  // given, which for a tab is that of the home screen.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  const offers = (service: SupportedService) => isSupportedService(service, tenant);
  // The service switches something off, hence the negation: a market that does not list it can
  // edit.
  const canEdit = !offers('ACCOUNT_PAGE_DISABLED');
  const canDelete = offers('EM_ACCOUNT_DELETION');

  // Looks up an address and then opens it outside the app. The lookup is passed as a function, so
  // it does not start at all when another page is already being opened.
  const openPage = async (name: string, findAddress: () => Promise<string>) => {
    if (openingPage) return;
    setOpeningPage(name);
    // A failed lookup becomes an empty address and not a rejection, so the code below still runs
    // and the button stops loading.
    const address = await findAddress().catch(() => '');
    // Checked before both steps that follow: a user who has left the screen should not have a page
    // open on top of what they are doing now.
    if (lifetime.aborted) return;
    setOpeningPage(null);
    openOutside(address);
  };

  // Compares with false exactly, so a market that leaves `light` undefined uses the web page. The
  // button's icon for leaving the app follows the same rule, and the two have to stay in step.
  const editDetails = () => {
    logClick('edit');
    if (tenant.light === false) pushStackScreen(componentId, Screens.MyAccountEditDetails);
    else void openPage('edit', () => signedInAddress(tenant.urls.WEBVIEW_MY_ACCOUNT ?? '', tenant));
  };
  const downloadAccountData = () => {
    logClick('download');
    void openPage('download', () => downloadAddress(tenant.urls.WEBVIEW_DATA_DOWNLOAD ?? '', tenant));
  };
  // The new screen gets this page's id along with its own props, so it can refer back to the
  // account.
  const downloadAppData = () => {
    logClick(Events.DOWNLOAD_DATA);
    pushStackScreen(componentId, Screens.MyAccountDownloadData, undefined, {
      myAccountComponentId: componentId,
    });
  };
  const deleteAccount = () => {
    logClick('delete');
    void openPage('delete', () => signedInAddress(tenant.urls.WEBVIEW_DELETE_ACCOUNT ?? '', tenant));
  };
  // `closingEmail` is declared further down, which works because this runs on a press, after the
  // render has finished. Without an address the click is logged and nothing is opened.
  const writeToCloseAccount = () => {
    logClick('delete');
    if (closingEmail) openOutside(`mailto:${closingEmail}`);
  };
  // The guard catches a second press while the sheet is still on its way out. The loader is
  // switched on before the sheet hides, so the page is not free to use in between, and `logOut`
  // waits until the running interactions are over.
  const proceedToLogout = () => {
    if (isLeaving) return;
    logClick('logout');
    setIsLeaving(true);
    logoutSheet.current?.hide();
    runAfterInteractions(() => void logOut());
  };

  // The second argument is the text for a label that the content lacks; without it the text is
  // empty.
  const textOf = (key: keyof typeof aemData, otherwise = '') => getAemRawTextLabel(aemData[key], otherwise);
  const buttonOf = (key: keyof typeof aemData, otherwise = '') =>
    getAemRawCtaItemLabel(aemData[key], otherwise);
  const closingEmail = textOf('MY_ACCOUNT_CLOSE_EMAIL');

  // Sections follow from what the market offers. Deleting and closing by mail exclude each other:
  // the mail is offered where editing is possible but deletion is not, so a market with the
  // account page disabled and no deletion gets neither. The sheets stand beside the scroll view
  // and not in it, so they do not scroll along. The loader for covered work is left out while
  // another tab is in front.
  return (
    <View style={styles.screen}>
      <HealthScrollView
        dynamicTheme
        tenant={tenant}
        hideHomepageHeader={!showHomepageHeader}
        title={getAemRawHeaderLabel(aemData.MY_ACCOUNT_HEADER, ' ')}
        onBack={leave}
      >
        <View style={styles.user}>
          <View style={styles.badge} aria-hidden>
            <Text style={styles.initials}>{extractInitials(fullName)}</Text>
          </View>
          <Text style={styles.name}>{fullName}</Text>
          <Text style={styles.email}>{email}</Text>
          {canEdit && (
            <PageButton
              onPress={editDetails}
              loading={openingPage === 'edit'}
              isOutside={tenant.light !== false}
            >
              {buttonOf('MY_ACCOUNT_BTN_EDIT_DETAILS')}
            </PageButton>
          )}
        </View>
        <View style={styles.divider} />
        <View style={styles.sections}>
          {offers('EM_DATA_DOWNLOAD') && (
            <AccountSection
              title={textOf('MY_ACCOUNT_DOWNLOAD_DATA_TITLE')}
              subtitle={textOf('MY_ACCOUNT_DOWNLOAD_DATA_CONTENT')}
            >
              <PageButton onPress={downloadAccountData} loading={openingPage === 'download'} isOutside>
                {buttonOf('MY_ACCOUNT_BTN_DOWNLOAD_DATA')}
              </PageButton>
            </AccountSection>
          )}
          {offers('EU_DATA_ENABLED') && (
            <AccountSection
              title={textOf('MY_ACCOUNT_DOWNLOAD_APP_DATA_TITLE', 'MY_ACCOUNT_DOWNLOAD_APP_DATA_TITLE')}
              subtitle={textOf(
                'MY_ACCOUNT_DOWNLOAD_APP_DATA_SUBTITLE',
                'MY_ACCOUNT_DOWNLOAD_APP_DATA_SUBTITLE',
              )}
            >
              <PageButton onPress={downloadAppData}>
                {buttonOf('MY_ACCOUNT_BTN_DOWNLOAD_APP_DATA', 'MY_ACCOUNT_BTN_DOWNLOAD_APP_DATA')}
              </PageButton>
            </AccountSection>
          )}
          {canDelete && (
            <AccountSection
              title={textOf('MY_ACCOUNT_DELETE_ACCOUNT_TITLE')}
              subtitle={textOf('MY_ACCOUNT_DELETE_ACCOUNT_CONTENT')}
            >
              <PageButton onPress={deleteAccount} loading={openingPage === 'delete'} isOutside>
                {buttonOf('MY_ACCOUNT_BTN_DELETE_ACCOUNT')}
              </PageButton>
            </AccountSection>
          )}
          {canEdit && !canDelete && (
            <AccountSection
              title={textOf('MY_ACCOUNT_CLOSE_TITLE')}
              subtitle={textOf('MY_ACCOUNT_CLOSE_CONTENT')}
              isBoxed
            >
              <Button type={ButtonTypes.DarkDanger} onPress={writeToCloseAccount} textStyle={styles.address}>
                {closingEmail}
              </Button>
            </AccountSection>
          )}
        </View>
        <MarketingComunications
          aemData={aemData}
          tenant={tenant}
          runCovered={runCovered}
          openContactUs={() => contacts.current?.show()}
        />
        <View style={styles.logout}>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => logoutSheet.current?.show()}>
            {textOf('MENU_BTN_LOGOUT', 'LOGOUT')}
          </QeloButton>
        </View>
      </HealthScrollView>
      <ContactDrawer ref={contacts} aemData={aemData} />
      <LogoutOverlay
        ref={logoutSheet}
        aemData={aemData}
        onProceed={proceedToLogout}
        onCancel={() => logoutSheet.current?.hide()}
      />
      {!isHidden && <CustomLoader {...loader} />}
      <Loader loading={isLeaving} />
    </View>
  );
}

/**
 * The children are a plain string because they also serve as the spoken label.
 */
type PageButtonProps = {
  children: string;
  onPress: () => void;
  loading?: boolean;
  /** Leads out of the app. */
  isOutside?: boolean;
};

/**
 * The label is given explicitly since the button may hold an icon next to its text, and it should
 * be read out by the text alone.
 */
const PageButton = ({ children, onPress, loading, isOutside }: PageButtonProps) => (
  <QeloButton onPress={onPress} loading={loading} accessibilityLabel={children}>
    {children}
    {isOutside && <QORIcon name="external-link" size={10} color={colors.xoltBlack} style={styles.outside} />}
  </QeloButton>
);

/**
 * The badge's radius is half its width and height, 42 of 84, which makes it a circle; a change of
 * size has to change all three. The closing address switches off the text transform so that it is
 * shown as written.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  user: {
    alignItems: 'center',
    rowGap: ScaledValue(8),
    paddingHorizontal: ScaledValue(27),
    paddingVertical: ScaledValue(24),
  },
  badge: {
    width: 84,
    height: 84,
    borderRadius: 42,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: ScaledValue(8),
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  initials: { fontFamily: fontFamilies.MontserratSemiBold, fontSize: 30, color: colors.white },
  name: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(24),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  email: {
    marginBottom: ScaledValue(16),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.lightGrey,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  outside: { marginLeft: 6 },
  divider: { height: 2, backgroundColor: '#454545' },
  sections: { rowGap: 28, paddingHorizontal: ScaledValue(27), paddingVertical: ScaledValue(28) },
  address: { textTransform: 'none' },
  logout: { padding: ScaledValue(27), backgroundColor: colors.charcoal },
});
