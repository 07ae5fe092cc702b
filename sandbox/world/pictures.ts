import { originOf } from '../ports.ts';

/** The picture of a place on the map; each has a pin in `files/map/`. */
export const mapPicture = (name: string): string => `${originOf('files')}/map/${name}.png`;

export const brandLogo = (name: string): string => `${originOf('files')}/brands/${name}.svg`;
