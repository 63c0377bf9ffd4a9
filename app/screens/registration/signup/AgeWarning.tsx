/*
 * Shows a banner with an age text as title and a second text as subtitle, both from the content
 * data, in markets that support this service; elsewhere it renders nothing.
 */
import { getAemRawTextLabel } from '#app/content/labels';
import { HealthBanner } from '#app/design/chrome/HealthBands';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import type { SignUpProps } from './signUpData';

/** The warning that some markets put above the way on. */
export function AgeWarning({ aemData, tenant }: Pick<SignUpProps, 'aemData' | 'tenant'>) {
  if (!isSupportedService(SupportedServices.ONBOARDING_AGE_WARNING, tenant)) return null;
  return (
    <HealthBanner
      title={getAemRawTextLabel(aemData.REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE)}
      subtitle={getAemRawTextLabel(aemData.REGISTRATION_AVKO_DISCLAIMER_DETAIL)}
    />
  );
}
