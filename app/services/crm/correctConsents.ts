import { setUserSettings } from '#app/services/backend/iot';
import { type Consents, getToldConsents } from './toldConsents';

/**
 * Tells the CRM of consents that the backend holds otherwise: the answer to a change may have been lost, or the change
 * was made elsewhere. Where nothing was told yet, only a refusal has to be.
 */
export async function correctConsents(held: Consents): Promise<void> {
  const [told] = await getToldConsents();
  for (const [settingName, value] of Object.entries(held)) {
    const isKnown = (told?.[settingName as keyof Consents] ?? true) === value;
    // The backend may also say null where nothing was chosen.
    if (typeof value === 'boolean' && !isKnown) void setUserSettings({ settingName, value });
  }
}
