/*
 * Sends the news of a paired device to the survey SDK and the CRM, each shaped by what the tenant
 * supports. The others passed in must not contain the new device, since it is added here to both
 * the count and the models. CRM entries are gathered first and sent in one call, and the finder
 * job comes last.
 */
import { RozaDeVazaJob } from '#app/device/bluetooth/RozaDeVazaJob';
import { setLastPairedDevice } from '#app/foundation/markers';
import type { DeviceRecord } from '#app/foundation/store/records';
import { isSupportedService } from '#app/foundation/tenant';
import { extractUniqueTypesAndConcatenate } from '#app/foundation/text';
import { setCRMEnrichments } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getHashedSerialNumber } from '#app/services/crm/deviceReports';
import { surveySdk } from '#platform/sdks';

const { CRM_ENRICHMENT_HAS_AT_LEAST_1_DEVICE_PAIRED, CONNECTED_DEVICE, DEVICE_COLOUR_CHANGED } =
  CRMEnrichmentKeys;

/** Tells the surveys and the CRM of a new device, and starts to note where it is when the user wants that. */
export async function reportPairing(
  record: DeviceRecord,
  others: readonly DeviceRecord[],
  isFinderAccepted: boolean,
): Promise<void> {
  if (isSupportedService('QUALTRICS')) {
    // Two other devices give 3.
    surveySdk.setNumber('paired_devices_counter', others.length + 1);
    surveySdk.setText('deviceModels', extractUniqueTypesAndConcatenate([...others, record]));
  }
  const enrichments: { crmEnrichmentName: string; value: unknown }[] = [
    { crmEnrichmentName: CRM_ENRICHMENT_HAS_AT_LEAST_1_DEVICE_PAIRED, value: true },
    { crmEnrichmentName: CONNECTED_DEVICE, value: record.deviceName },
  ];
  if (isSupportedService('WORKAROUND_DEVICE_COLOUR_CHANGED')) {
    // The other devices tell their colours at the next connection.
    void setLastPairedDevice(record.serialNumber ?? '');
  } else {
    // Only a hash of the serial number goes into the colour entry.
    const serialNumber = await getHashedSerialNumber(record.serialNumber);
    const value = { serialNumber, color: record.deviceColor };
    enrichments.push({ crmEnrichmentName: DEVICE_COLOUR_CHANGED, value });
  }
  // Not waited for, so the finder job does not depend on the CRM's answer.
  void setCRMEnrichments(enrichments);
  if (isFinderAccepted) await RozaDeVazaJob.start();
}
