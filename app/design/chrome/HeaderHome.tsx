/*
 * Fills in the shared `Header` for the home tabs: a see-through bar that, with no title given,
 * shows the logo, and a bell on the left that opens the notification centre. The bell's dot
 * follows the store, so it comes and goes without the host doing anything.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ScaledValue } from '../tokens';
import { Header, type HeaderProps } from './Header';

type HeaderHomeProps = {
  /**
   * Only an explicit `light: false` removes the bell; a missing tenant or an unset flag keeps it.
   */
  tenant?: Pick<TenantConfig, 'light'> | null;
  /**
   * Spread last, so it wins over the bell and over `style`. Nested objects are replaced whole, not
   * merged: a `leftColInnerStyle` given here drops the bell's padding.
   */
  headerProps?: HeaderProps;
  style?: StyleProp<ViewStyle>;
};

/** The header of the home tabs; light markets have the notification centre behind its bell. */
export function HeaderHome({ tenant, headerProps, style }: HeaderHomeProps) {
  const hasNewEvents = useAppSelector((state) => state.events.hasNewEvents);

  // The click is logged before the screen is pushed.
  const openNotifications = () => {
    new AnalyticsHelper().logFirebaseEventClick('notification_centre');
    pushModalScreen(Screens.NotificationCentre, undefined, { isModal: true });
  };

  const bell: HeaderProps = {
    onPressLeft: openNotifications,
    leftIconConfig: { name: 'bell' },
    leftIconIndicator: hasNewEvents,
    leftColStyle: { alignItems: 'flex-start' },
    leftColInnerStyle: { paddingRight: ScaledValue(30) },
  };

  return (
    <Header
      transparentBackground
      {...(tenant?.light === false ? null : bell)}
      style={style}
      {...headerProps}
    />
  );
}
