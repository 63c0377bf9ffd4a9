/*
 * Shows a full-page notice with a title, a message and one or two buttons. Texts are translated
 * here, so callers pass them untranslated. Going back asks the back key first and reloads the page
 * if nobody takes the press; the retry button appears only with a handler.
 */
import { useEffect } from 'react';
import { backKey } from './backKey';
import { inPhoneLanguage } from './phoneWords';
import { splash } from './splash';

type PhoneNoteProps = { title: string; message: string; onRetry?: () => void };

/** What the phone shows where the app has no screen to show. There is always a way on. */
export function PhoneNote({ title, message, onRetry }: PhoneNoteProps) {
  // The splash must go once this is mounted, or it could still lie over the note.
  useEffect(splash.hide, []);
  return (
    <div className="phone-note" role="alert">
      <h1>{inPhoneLanguage(title)}</h1>
      <p>{inPhoneLanguage(message)}</p>
      <div className="phone-alert-row">
        <button
          type="button"
          className="phone-alert-action"
          onClick={() => (backKey.press() ? undefined : location.reload())}
        >
          {inPhoneLanguage('Go back')}
        </button>
        {onRetry ? (
          <button type="button" className="phone-alert-action" onClick={onRetry}>
            {inPhoneLanguage('Try again')}
          </button>
        ) : null}
      </div>
    </div>
  );
}
