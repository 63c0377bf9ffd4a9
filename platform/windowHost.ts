let host: HTMLElement | null = null;

export function keepWindowHost(element: HTMLElement | null): void {
  host = element;
}

/** Where modal windows of the screens are drawn: above the navigation, within the phone. */
export const getWindowHost = (): HTMLElement => host ?? document.body;
