import { createEnvironment, type Origins, type Secrets } from '@core/environment/environment';

/** `npm run build:release` fills these in from the settings of the machine that builds. */
declare const RELEASE_ORIGINS: Origins;
declare const RELEASE_SECRETS: Secrets;

export const environment = createEnvironment(true, RELEASE_ORIGINS, RELEASE_SECRETS);
