/** What the keyboard reaches inside a view, in order. */
const REACHABLE =
  'a[href], button:not(:disabled), input:not(:disabled), textarea:not(:disabled), [tabindex]:not([tabindex="-1"])';

/** Time for whoever closes or moves something to pass the focus on; nobody is left without it for longer. */
const LOSS_MS = 50;

/** Views that hold the focus, the newest last. */
let holding: HTMLElement[] = [];

const isShown = (element: HTMLElement) => element.checkVisibility?.({ visibilityProperty: true }) ?? true;

const isInFront = (element: HTMLElement) => element.isConnected && !element.closest('[inert]');

/** Whether a view can be used now: not when something covers its screen or another tab is shown. */
export const isViewInFront = (view: unknown): view is HTMLElement =>
  view instanceof HTMLElement && isInFront(view) && isShown(view);

/** Gives the focus to the first that takes it. */
function focusFirst(candidates: (HTMLElement | null | undefined)[]): void {
  for (const candidate of candidates) {
    if (!isViewInFront(candidate)) continue;
    candidate.focus({ preventScroll: true });
    if (document.activeElement === candidate) return;
  }
}

/** The keyboard enters a screen where it was before, and a sheet that rose while the screen was covered. */
export function enterScreen(screen: HTMLElement, before: HTMLElement | undefined): void {
  const sheet = holding.findLast((view) => screen.contains(view));
  const isAllowed = before && (!sheet || sheet.contains(before));
  focusFirst([isAllowed ? before : null, sheet, screen]);
}

const isControl = (element: Element | null) => element !== document.body && element?.matches(REACHABLE);

/** What has just come into view takes the focus, unless a control has it. */
export function offerFocus(view: unknown): void {
  if (!isViewInFront(view) || isControl(document.activeElement)) return;
  focusFirst([...view.querySelectorAll<HTMLElement>(REACHABLE)]);
}

/** Before a view goes: the control after it takes the focus, or the last one before it. */
export function passFocusOn(view: unknown): void {
  if (!(view instanceof HTMLElement) || !view.contains(document.activeElement)) return;
  const others = [...document.querySelectorAll<HTMLElement>(REACHABLE)].filter(
    (control) => !view.contains(control) && isViewInFront(control),
  );
  const isAfter = (control: HTMLElement) =>
    (view.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
  focusFirst([others.find(isAfter), others.findLast((control) => !isAfter(control))]);
}

/** Whether a field lost the keyboard to another control, and not to the empty space around it. */
export const isLeftForControl = (blur: object): boolean =>
  'relatedTarget' in blur &&
  blur.relatedTarget instanceof HTMLElement &&
  blur.relatedTarget.matches(REACHABLE);

/** Moves the keyboard into a view that lies over the others and keeps it there; the answer gives it back. */
export function holdFocus(view: unknown): () => void {
  if (!(view instanceof HTMLElement)) return () => undefined;
  const before = document.activeElement;
  holding = [...holding, view];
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
    holding = holding.filter((other) => other !== view);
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

/**
 * The focus never falls to nothing because the control that had it went away or can't be used any more: the
 * sheet or screen around it takes it, and gives it back to a control that was only busy.
 */
export function catchLostFocus(phone: HTMLElement): () => void {
  let last: HTMLElement | null = null;
  let around: HTMLElement[] = [];
  let substitute: HTMLElement | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const canHold = (element: HTMLElement) => isViewInFront(element) && element.matches(':not(:disabled)');
  const remember = ({ target }: FocusEvent) => {
    if (!(target instanceof HTMLElement) || target === substitute) return;
    last = target;
    substitute = null;
    around = [];
    for (let view = target.parentElement; view && view !== phone; view = view.parentElement)
      if (view.tabIndex === -1 && view.hasAttribute('tabindex')) around.push(view);
  };
  const mend = () => {
    timer = undefined;
    const current = document.activeElement;
    const isLost = !current || current === document.body;
    if (!last || !(isLost || current === substitute)) return;
    if (canHold(last)) {
      if (current === substitute) last.focus({ preventScroll: true });
      // Left on purpose, as by a press beside it.
      else last = null;
      return;
    }
    if (!isLost) return;
    substitute = around.find(isViewInFront) ?? null;
    focusFirst([substitute]);
  };
  const mendSoon = () => {
    timer ??= setTimeout(mend, LOSS_MS);
  };
  const observer = new MutationObserver(mendSoon);
  observer.observe(phone, {
    subtree: true,
    childList: true,
    attributeFilter: ['disabled', 'inert', 'style', 'class'],
  });
  phone.addEventListener('focusin', remember);
  phone.addEventListener('focusout', mendSoon);
  return () => {
    clearTimeout(timer);
    observer.disconnect();
    phone.removeEventListener('focusin', remember);
    phone.removeEventListener('focusout', mendSoon);
  };
}
