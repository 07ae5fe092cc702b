/*
 * Defines the network plugin, with its browser implementation behind a dynamic import.
 */
import type { NetworkPlugin } from '@capacitor/network';

import { definePlugin } from '../define-plugin';

export type Network = NetworkPlugin;

export const Network = definePlugin<Network>('Network', () => import('./network.web').then((module) => module.network));
