import { createPhoneSwitch } from './phoneSwitch';

/** The phone's network switch. Off, no request of the page gets through, whoever makes it. */
export const network = createPhoneSwitch('network', true);

const realFetch = globalThis.fetch;

if (realFetch) {
  globalThis.fetch = (input, init) => {
    if (!network.get()) return Promise.reject(new TypeError('Failed to fetch'));
    return realFetch(input, init);
  };
}

if (globalThis.XMLHttpRequest) {
  const realSend = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function send(body) {
    if (network.get()) {
      realSend.call(this, body);
      return;
    }
    queueMicrotask(() => this.dispatchEvent(new ProgressEvent('error')));
  };
}
