import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { type DocumentHolder, documentScannerControl } from '#platform/documentScanner';
import { registerPanelSection } from '#simulator/panel/registerPanelSection';
import { VerificationSection } from './VerificationSection';

/** People carry documents in their own name; those of customers are known to the backend. */
function readApplicant(): DocumentHolder | null {
  const { lastName, dob } = AgeVerificationHolder.getRegistrationData();
  return lastName && dob ? { family_name: lastName, date_of_birth: dob.replaceAll('/', '-') } : null;
}

/** Puts faces and documents before the phone's camera. */
export function startVerification(): void {
  documentScannerControl.setHolder(readApplicant);
  registerPanelSection({ title: 'Age check', Component: VerificationSection });
}
