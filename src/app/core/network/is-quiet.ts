import { HttpContextToken } from '@angular/common/http';

/** Whether nobody waits for an answer, and so nobody is told when it fails to come. Somebody may ask for it meanwhile. */
export type IsQuiet = () => boolean;

/** The mark of requests that the app sends unasked: no modal tells of their failure. */
export const IS_QUIET = new HttpContextToken<IsQuiet>(() => () => false);
