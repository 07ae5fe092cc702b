import * as icons from './icons';
import { registerIcons } from './register-icons';

registerIcons(icons);

/** Ionic's icon component with all pictures. They load with the code that shows them, so none appears late. */
export { IonIcon } from './first-ion-icon';
