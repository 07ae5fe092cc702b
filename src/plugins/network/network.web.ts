/*
 * Reports the network state from two sources, the simulated phone and the browser itself, and
 * tells listeners when either signals a change.
 */
import type { ConnectionStatus } from '@capacitor/network';

import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { Network } from './network';

function status(): ConnectionStatus {
  // One of the two being offline is enough.
  const connected = phone.online && navigator.onLine;
  return { connected, connectionType: connected ? 'wifi' : 'none' };
}

const tell = (): void => phone.emit('Network', 'networkStatusChange', status());

phone.listen('Network', 'change', tell);
addEventListener('online', tell);
addEventListener('offline', tell);

export const network = browserPlugin<Network>('Network', { getStatus: async () => status() });
