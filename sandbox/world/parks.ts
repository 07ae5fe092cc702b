/*
 * Derives car parks from the motorway sections that end at an exit, and turns a park into the
 * detailed record of the domain's type. Kind, capacity and access method follow from the section's
 * id, so a park stays the same as long as that id does. The multimodal park stands apart, with a
 * fixed position and its own record.
 */
import type { Park as ParkRecord } from '@domain/traffic/placemark';
import { originOf } from '../ports.ts';
import type { Position } from './geography/geometry.ts';
import { network } from './geography/network.ts';
import { mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

/** "Telepeage" parks are paid with the toll badge, "Covoiturage" parks are where car pools meet. */
export interface Park extends Placemark, Roadside {
  type: 'Telepeage' | 'Covoiturage';
  name: string;
  capacity: number;
}

const accessMethods = ['badge_in_badge_out', 'ticket_in_badge_out'];

/** There are parks near some of the motorways' exits. */
export const parks = part((): Park[] =>
  network.sections
    .filter(({ class: roadClass, to, id }) => roadClass === 'motorway' && to.kind === 'exit' && id % 3 === 0)
    .map((section) => {
      const { name, position } = section.to;
      // Ids here are multiples of three, so 3 and 9 give toll parks, 6 and 12 car pool parks.
      const type = section.id % 2 ? 'Telepeage' : 'Covoiturage';
      // Moves the marker a few hundred metres north-west, so that it does not cover the exit
      // itself.
      const beside: Position = [position[0] - 0.005, position[1] + 0.004];
      return {
        id: `park-${section.id}`,
        type,
        section,
        passedAt: position,
        positions: [beside],
        name,
        capacity: 40 + (section.id % 17) * 10,
        ...(type === 'Telepeage'
          ? { imageUrl: mapPicture('park'), zoomedOutImageUrl: mapPicture('park-small') }
          : { imageUrl: mapPicture('carpool') }),
      };
    }),
);

/** Drivers leave their car at these parks and go on by bus. */
export const multimodalParks = part((): Placemark[] => [
  { id: 'park-multimodal', positions: [[4.86, 45.49]], imageUrl: mapPicture('park-multimodal') },
]);

export const multimodalRecord = (): ParkRecord => ({
  name: 'Parc multimodal de Dadazorerado',
  imageUrl: `${originOf('files')}/parks/multimodal.svg`,
  lastUpdated: new Date().toISOString(),
  carParks: [
    { capacity: 120, availableSpaces: 84 },
    { capacity: 96, availableSpaces: 12 },
    { capacity: 40, availableSpaces: 5 },
  ],
});

/**
 * An odd id length picks the first access method; otherwise a capacity above 100 picks the second.
 * "park-15" has seven characters and gets the first, while "park-9" has six and 40 + 9 * 10 = 130
 * places, so it gets the second. Car pool parks get an empty string.
 */
export const parkRecord = ({ id, type, name, capacity, section, imageUrl }: Park): ParkRecord => ({
  name,
  address: 'Échangeur autoroutier',
  zipCode: '69000',
  city: section.to.name,
  accessMethod: type === 'Telepeage' ? accessMethods[id.length % 2 ? 0 : Number(capacity > 100)] : '',
  capacity,
  description: `<p>À deux minutes de l’${section.road}.</p>`,
  imageUrl,
  lastUpdated: new Date().toISOString(),
  isMk: section.tolled,
});
