/*
 * Registers SVG sources with Ionicons as data URLs, under their given names.
 */
import { addIcons } from 'ionicons';

export function registerIcons(icons: Record<string, string>): void {
  addIcons(Object.fromEntries(Object.entries(icons).map(([name, svg]) => [name, `data:image/svg+xml;utf8,${svg}`])));
}
