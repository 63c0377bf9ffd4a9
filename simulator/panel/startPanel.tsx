import { createRoot } from 'react-dom/client';

/** Shows the panel beside the phone as soon as the window has room for it, and only then loads it. */
export function startPanel(element: HTMLElement): void {
  const room = matchMedia('(min-width: 720px) and (min-height: 560px)');
  async function show() {
    if (!room.matches) return;
    room.removeEventListener('change', show);
    const { Panel } = await import('./Panel');
    createRoot(element).render(<Panel />);
  }
  room.addEventListener('change', show);
  void show();
}
