import { createEnvironment, type Origins, type Secrets } from '@core/environment/environment';

/** Filled in by `npm run build:release` from the settings of the machine that builds. */
declare const RELEASE_ORIGINS: Origins;
declare const RELEASE_SECRETS: Secrets;

export const environment = createEnvironment(true, RELEASE_ORIGINS, RELEASE_SECRETS);
