/*
 * Imitates a scanner's camera screen and leaves the work to documentScannerControl: the round
 * button asks it to take the picture, the cross gives the session up. The view keeps only whether
 * a picture is under way, and SystemLayer removes it once the control has no session.
 */
import { useState } from 'react';
import { documentScannerControl } from '../documentScanner';
import { inPhoneLanguage } from '../phoneWords';
import './documentScan.css';

/** The scanner's own screen: an identity card before the camera. */
export function DocumentScanView() {
  // Nothing here sets this back to false, so one mounting sends one picture. SystemLayer keys the
  // view's cover by scan.id, and a new session therefore starts with the button enabled.
  const [isSending, setIsSending] = useState(false);

  const takePicture = () => {
    if (isSending) return;
    setIsSending(true);
    void documentScannerControl.takePicture();
  };

  return (
    <section className="phone-page phone-scan" aria-label="Document scanner">
      <header>
        <button
          type="button"
          aria-label={inPhoneLanguage('Close the scanner')}
          onClick={documentScannerControl.giveUp}
        >
          ✕
        </button>
        <h2>{inPhoneLanguage('Scan your photo ID')}</h2>
      </header>
      <div className="phone-scan-view">
        <div className="phone-scan-frame">
          <div className="phone-scan-card" aria-hidden>
            <b>{inPhoneLanguage('IDENTITY CARD')}</b>
            <div />
            <i />
            <i />
            <i />
          </div>
        </div>
        <p role="status">
          {inPhoneLanguage(isSending ? 'One moment…' : 'Hold the front of your document inside the frame.')}
        </p>
      </div>
      <footer>
        <button
          type="button"
          aria-label={inPhoneLanguage('Take the picture')}
          disabled={isSending}
          onClick={takePicture}
        />
      </footer>
    </section>
  );
}
