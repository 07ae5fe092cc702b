import type { ApplicationUpdateConfiguration, PelmConfigurationGetViewModel } from '@core/config/configuration';
import type { Sent } from '../sent.ts';
import { config } from '../world/config.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /config': (): Sent<PelmConfigurationGetViewModel> => config(),
  /** An empty answer asks for no update of the app. */
  'v2 GET /config/application-update': (): ApplicationUpdateConfiguration => ({}),
} satisfies Endpoints;
