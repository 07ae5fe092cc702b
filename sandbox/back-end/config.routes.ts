import { config, updateConfig } from '../world/config.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /config': () => config(),
  'v2 GET /config/application-update': () => updateConfig(),
} satisfies Endpoints;
