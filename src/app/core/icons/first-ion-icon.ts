import * as icons from './first-icons';
import { registerIcons } from './register-icons';

registerIcons(icons);

/** Ionic's icon component for the first screen: it brings only the pictures that are needed there. */
// eslint-disable-next-line @typescript-eslint/no-restricted-imports
export { IonIcon } from '@ionic/angular/ion-icon';
