/*
 * Decides whether a customer still has to see the privacy policy notice, and draws it. The state
 * lives in one customer property: isPrivacyPolicyNew reads it, and pressing the button writes the
 * Accepted value, so that later checks yield false. The sheet is shown from outside through ref,
 * and onDismissed tells the parent when the write is over.
 */
import type { Ref } from 'react';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { isSupportedService } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** The customer has not acknowledged the latest privacy policy yet. */
export async function isPrivacyPolicyNew(tenant: ScreenTenant): Promise<boolean> {
  // Tenants without this service are answered before any property is read.
  if (!isSupportedService('PRIVACY_POLICY_OVERLAY', tenant)) return false;
  const [state] = await new ThingsHelper('CUSTOMER').getOwnProperties([
    { name: CustomerProperties.PRIVACY_POLICY_OVERLAY },
  ]);
  // A missing or empty property counts as nothing to show; any string other than Accepted means
  // the notice is due.
  return typeof state === 'string' && state !== '' && state !== ThingValues.Accepted;
}

type HomePrivacyPolicyOverlayProps = {
  aemData: AemData;
  onShown?: () => void;
  onDismissed: () => void;
  ref?: Ref<BottomSliderHandle>;
};

export function HomePrivacyPolicyOverlay({
  aemData,
  onShown,
  onDismissed,
  ref,
}: HomePrivacyPolicyOverlayProps) {
  // The update is awaited first, so whatever the parent does in onDismissed comes after the write.
  const acknowledge = async () => {
    await new ThingsHelper('CUSTOMER').updateProperty(
      CustomerProperties.PRIVACY_POLICY_OVERLAY,
      ThingValues.Accepted,
    );
    // When this failed the notice comes again.
    onDismissed();
  };

  return (
    <NoticeSheet
      ref={ref}
      onShown={onShown}
      title={getAemRawHeaderLabel(aemData.PRIVACY_POLICY_UPDATED_POPUP_HEADER)}
      buttons={
        <Button onPress={acknowledge}>
          {getAemRawCtaItemLabel(aemData.PRIVACY_POLICY_UPDATED_BTN_POPUP)}
        </Button>
      }
    >
      <HTMLParser textAlign="center" textStyle={noticeTexts.text}>
        {getAemRawTextLabel(aemData.PRIVACY_POLICY_UPDATED_POPUP_CONTENT)}
      </HTMLParser>
    </NoticeSheet>
  );
}
