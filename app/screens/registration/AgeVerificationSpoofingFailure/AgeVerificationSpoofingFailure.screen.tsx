/*
 * Fills ScanOffer with a title, a body text and a warning triangle, and passes retry as the name
 * of the click.
 */
import { getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { ScanOffer } from '../verification/ScanOffer';

export const AgeVerificationSpoofingFailure = ({ componentId, aemData }: ScreenProps) => (
  <ScanOffer
    componentId={componentId}
    aemData={aemData}
    title={getAemRawTextLabel(aemData.YOTI_SOMETHING_WRONG)}
    icon="alert-triangle-outline"
    body={getAemRawTextLabel(aemData.YOTI_LEGAL_AGE_CONTENT)}
    click="retry"
  />
);
