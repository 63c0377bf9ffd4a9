/** What the keyboard reaches inside a view, in order. */
const REACHABLE =
  'a[href], button:not(:disabled), input:not(:disabled), textarea:not(:disabled), [tabindex]:not([tabindex="-1"])';

const isShown = (element: HTMLElement) => element.checkVisibility?.({ visibilityProperty: true }) ?? true;

/** Whether a field lost the keyboard to another control, and not to the empty space around it. */
export const isLeftForControl = (blur: object): boolean =>
  'relatedTarget' in blur &&
  blur.relatedTarget instanceof HTMLElement &&
  blur.relatedTarget.matches(REACHABLE);

/** Moves the keyboard into a view that lies over the others and keeps it there; the answer gives it back. */
export function holdFocus(view: unknown): () => void {
  if (!(view instanceof HTMLElement)) return () => undefined;
  const before = document.activeElement;
  if (!view.contains(before)) view.focus({ preventScroll: true });

  const turnAround = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return;
    const reachable = [...view.querySelectorAll<HTMLElement>(REACHABLE)].filter(isShown);
    const first = reachable[0];
    const last = reachable.at(-1);
    const current = document.activeElement;
    const leaves = event.shiftKey ? current === first || current === view : current === last;
    if (!leaves && first) return;
    event.preventDefault();
    (event.shiftKey ? last : first)?.focus();
  };
  view.addEventListener('keydown', turnAround);

  return () => {
    view.removeEventListener('keydown', turnAround);
    const isInside = view.contains(document.activeElement) || document.activeElement === document.body;
    if (isInside && before instanceof HTMLElement && !view.contains(before))
      before.focus({ preventScroll: true });
  };
}

/** For a view that kept the others out of reach: they can take the focus only after it has gone. */
export function giveFocusBack(element: Element | null): void {
  setTimeout(() => {
    const isFree = document.activeElement === document.body || !document.activeElement;
    if (isFree && element instanceof HTMLElement) element.focus({ preventScroll: true });
  });
}
