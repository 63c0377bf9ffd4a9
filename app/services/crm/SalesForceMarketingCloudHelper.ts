/*
 * Ties the phone's marketing registration to the signed-in user, and back to an anonymous contact
 * at sign-out. The public methods first ask `pushTenant` whether the market uses the service and
 * otherwise do nothing. Their work runs inside `quietly`, so a failure in the SDK or the backend
 * does not reach the caller.
 */
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService, type TenantConfig } from '#app/foundation/tenant';
import { getSalesforceCustomerId } from '#app/services/backend/iot';
import { marketingSdk } from '#platform/sdks';

const ANONYMOUS_CONTACT = 'my-qelo-sfmc';

/** Registers the phone with the marketing service, for markets that use its push messages. */
export class SalesForceMarketingCloudHelper {
  /**
   * Kept once found, so an instance does not notice a later change of tenant; while it is null,
   * the holder is asked again.
   */
  private tenant: TenantConfig | null = null;

  async initSFMCSDK(): Promise<void> {
    const tenant = this.pushTenant();
    if (!tenant) return;
    await quietly(async () => {
      const { application_id = '', access_token = '', marketing_cloud_server_url = '' } = tenant;
      await marketingSdk.init(application_id, access_token, null, marketing_cloud_server_url);
      // Reached only if `init` has not thrown, so the flag stands for a completed start.
      await setAppConfig({ sfmcInit: true });
    });
  }

  async saveSFMCToken(): Promise<void> {
    if (!this.pushTenant()) return;
    await quietly(async () => {
      const contactKey = await marketingSdk.getContactKey();
      // A key other than the anonymous one means that the user is already identified, so a fresh
      // token is enough and the backend is not asked again.
      if (contactKey && contactKey !== (await anonymousContact())) {
        await marketingSdk.requestSystemToken();
        return;
      }
      await this.identifyContact();
    });
  }

  async deleteSFMCToken(): Promise<void> {
    if (!this.pushTenant()) return;
    await quietly(async () => {
      await marketingSdk.setContactKey(await anonymousContact());
      await marketingSdk.disablePush();
    });
  }

  private async identifyContact(): Promise<void> {
    await marketingSdk.setLogging(true);
    await marketingSdk.logState();
    const [answer, error] = await getSalesforceCustomerId();
    // Stops before push is enabled, leaving the contact as it was, so that the next
    // `saveSFMCToken` tries again.
    if (error) return;
    if (answer?.data?.contactId) await marketingSdk.setContactKey(answer.data.contactId);
    await marketingSdk.isPushEnabled();
    await marketingSdk.requestSystemToken();
    await marketingSdk.enablePush();
    await marketingSdk.isPushEnabled();
  }

  private pushTenant(): TenantConfig | null {
    this.tenant ??= CurrentTenantHolder.get() ?? null;
    const usesPush = this.tenant && isSupportedService(SupportedServices.SFMC_PUSH_NOTIFICATION, this.tenant);
    return usesPush ? this.tenant : null;
  }
}

async function anonymousContact(): Promise<string> {
  const [config] = await getAppConfig();
  // An empty stored id also falls back to the constant, because of `||`.
  return config?.sfmcUUID || ANONYMOUS_CONTACT;
}

/** Sign-in and sign-out go on whatever the marketing service does. */
async function quietly(work: () => Promise<void>): Promise<void> {
  try {
    await work();
  } catch {
    // Without a registration the user merely gets no marketing messages.
  }
}
