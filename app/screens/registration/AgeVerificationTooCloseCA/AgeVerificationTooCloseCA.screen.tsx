/*
 * Gives ScanOffer the same title, icon and body as AgeVerificationTooClose, but with use_id as the
 * click name and without the extra note.
 */
import { getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { ScanOffer, tooCloseTitle } from '../verification/ScanOffer';

export const AgeVerificationTooCloseCA = ({ componentId, aemData }: ScreenProps) => (
  <ScanOffer
    componentId={componentId}
    aemData={aemData}
    title={tooCloseTitle(aemData)}
    icon="document"
    body={getAemRawTextLabel(aemData.YOTI_LEGAL_AGE_VERIFICATION_PROCESS)}
    click="use_id"
  />
);
