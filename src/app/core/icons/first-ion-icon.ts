import * as icons from './first-icons';
import { registerIcons } from './register-icons';

registerIcons(icons);

/** Ionic's icon for the first screen, which waits for its own pictures only. */
// eslint-disable-next-line @typescript-eslint/no-restricted-imports
export { IonIcon } from '@ionic/angular/ion-icon';
