import { addIcons } from 'ionicons';

import * as icons from './icons';

export function registerIcons(): void {
  addIcons(Object.fromEntries(Object.entries(icons).map(([name, svg]) => [name, `data:image/svg+xml;utf8,${svg}`])));
}
