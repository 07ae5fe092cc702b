import * as icons from './icons';
import { registerIcons } from './register-icons';

registerIcons(icons);

/** Ionic's icon with all pictures: they come with the code that shows them, so none appears late. */
export { IonIcon } from './first-ion-icon';
