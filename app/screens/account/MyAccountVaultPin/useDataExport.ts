/*
 * Ties the export sequence to a screen: it supplies the backend calls and the download, logs a
 * screen view for a phase where there is one, and hands the phase to React. When a file is ready,
 * an alert asks whether to save it. Confirming saves the file, cancelling resets the export and
 * tells the screen through onReset.
 */
import moment from 'moment';
import { useEffect, useState } from 'react';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import {
  type DataExportRequest,
  getEuDataActZipFile,
  retriveDataExportIdAndStatus,
} from '#app/services/backend/iot';
import { systemAlerts } from '#platform/alerts';
import { downloadToPhone } from '#platform/publicDownloads';
import { createDataExport, type ExportPhase } from '../dataExport/dataExport';

const analytics = new AnalyticsHelper();

const services = {
  request: retriveDataExportIdAndStatus,
  askStatus: getEuDataActZipFile,
  save: downloadToPhone,
};

/**
 * Phases such as 'idle' and 'saving' give undefined, and the caller then logs nothing.
 */
function screenViewOf(phase: ExportPhase): string | undefined {
  switch (phase.name) {
    case 'preparing':
      return Events.DOWNLOAD_DATA_DATA_PREPARATION;
    case 'ready':
      return Events.DOWNLOAD_DATA_DATA_READY;
    case 'saved':
      return Events.DOWNLOAD_DATA_FINISHED;
    case 'failed':
      return phase.error === 'DOWNLOAD' ? Events.DOWNLOAD_FAILED_NO_DATA : Events.DOWNLOAD_FAILED_RETRY;
    default:
      return undefined;
  }
}

/** The export of this screen. It ends with the screen, and asks by an alert before it saves a file. */
export function useDataExport(aemData: AemData, onReset: () => void) {
  const lifetime = useLifetime();
  const [phase, setPhase] = useState<ExportPhase>({ name: 'idle' });

  // The initialiser keeps one export across renders, so its listener sees aemData, offerFile and
  // reset as they were in the first render. offerFile is declared further down, so the listener
  // must not be called while the export is still being created.
  const [dataExport] = useState(() =>
    createDataExport<DataExportRequest>(services, (next) => {
      const screenView = screenViewOf(next);
      if (screenView) analytics.logFirebaseEventScreenView(screenView);
      setPhase(next);
      if (next.name === 'ready') offerFile(next.downloadUrl);
    }),
  );
  useEffect(() => dataExport.end, [dataExport]);

  const reset = () => {
    dataExport.reset();
    onReset();
  };

  const offerFile = (downloadUrl: string) => {
    // On 3 November 2025 at 14:25:09 this gives my-qelo-data-20251103142509.zip. The name is made
    // once, so the alert shows the one that is saved.
    const fileName = `my-qelo-data-${moment().format('YMMDDHHmmss')}.zip`;
    const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key], key);
    const buttonOf = (key: keyof typeof aemData) => getAemRawCtaItemLabel(aemData[key], key);
    const save = () => {
      // The alert outlives a screen whose session has ended.
      if (lifetime.aborted) return;
      analytics.logFirebaseEventClick(Events.SAVE_FILE);
      void dataExport.save(downloadUrl, fileName);
    };
    // The name is inserted by a function, so replace takes it literally and does not read a $ in
    // it as a pattern.
    systemAlerts.show(
      textOf('DOWNLOAD_DATA_ALERT_TITLE'),
      textOf('DOWNLOAD_DATA_ALERT_DESCRIPTION').replace('$0', () => fileName),
      [
        { text: buttonOf('DOWNLOAD_DATA_ALERT_CANCEL_BUTTON'), style: 'cancel', onPress: reset },
        { text: buttonOf('DOWNLOAD_DATA_ALERT_CONFIRM_BUTTON'), onPress: save },
      ],
    );
  };

  return { phase, start: dataExport.start, reset };
}
