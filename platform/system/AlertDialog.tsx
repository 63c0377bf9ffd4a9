/*
 * Shows one alert as a modal dialog and passes the answer on: a press on a choice goes to
 * alertsControl.pressButton, a press beside the dialog to alertsControl.cancel. It never closes
 * itself; it goes when alertsControl stops naming this alert as the current one and SystemLayer no
 * longer draws it.
 */
import { useEffect, useId, useRef } from 'react';
import { alertsControl, type SystemAlert } from '../alerts';
import { giveFocusBack } from '../focus';

const longestRowText = 28;

/**
 * A button without text counts as nothing here, though it is drawn as OK. "Cancel" with "Delete
 * account" makes 20 characters and stays a row; two labels of 15 make 30 and are stacked.
 */
function needsColumn({ buttons, options }: SystemAlert): boolean {
  const text = buttons.map((button) => button.text ?? '').join('');
  return options.isStacked || buttons.length > 2 || text.length > longestRowText;
}

export function AlertDialog({ alert }: { alert: SystemAlert }) {
  const { title, message, buttons } = alert;
  const titleId = useId();
  const messageId = useId();
  const dialog = useRef<HTMLDivElement>(null);

  // Runs once for each mounting, which is enough because SystemLayer keys the dialog by alert.id.
  // The query starts at the dialog, so the button that fills the outside is not counted as a
  // choice.
  useEffect(() => {
    const focusedBefore = document.activeElement;
    const choices = dialog.current?.querySelectorAll('button');
    // With a choice to make, nothing is chosen by a stray Enter.
    (choices?.length === 1 ? choices[0] : dialog.current)?.focus({ preventScroll: true });
    return () => giveFocusBack(focusedBefore);
  }, []);

  return (
    <div className="phone-alert-backdrop">
      <button
        type="button"
        className="phone-alert-outside"
        tabIndex={-1}
        aria-hidden
        onClick={() => alertsControl.cancel(alert)}
      />
      <div
        ref={dialog}
        className="phone-alert"
        role="alertdialog"
        aria-modal
        aria-labelledby={title ? titleId : undefined}
        aria-describedby={message ? messageId : undefined}
        tabIndex={-1}
      >
        {title ? <h2 id={titleId}>{title}</h2> : null}
        {message ? <p id={messageId}>{message}</p> : null}
        <div className={needsColumn(alert) ? 'phone-alert-column' : 'phone-alert-row'}>
          {buttons.map((button) => (
            <button
              key={`${button.style}${button.text}`}
              type="button"
              className={`phone-alert-action ${button.style === 'destructive' ? 'phone-destructive' : ''}`}
              onClick={() => alertsControl.pressButton(alert, button)}
            >
              {button.text || 'OK'}
            </button>
          ))}
        </div>
      </div>
    </div>
  );
}
