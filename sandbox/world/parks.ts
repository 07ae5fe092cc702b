import type { Park as ParkRecord } from '@domain/traffic/placemark';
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

/** Near the exits. */
export const parks = part((): Park[] =>
  network.sections
    .filter(({ class: roadClass, to, id }) => roadClass === 'motorway' && to.kind === 'exit' && id % 3 === 0)
    .map((section) => {
      const { name, position } = section.to;
      const type = section.id % 2 ? 'Telepeage' : 'Covoiturage';
      const beside: Position = [position[0] - 0.005, position[1] + 0.004];
      return {
        id: `park-${section.id}`,
        type,
        section,
        passedAt: position,
        positions: [beside],
        name: type === 'Telepeage' ? `Parking ${name}` : `Covoiturage ${name}`,
        capacity: 40 + (section.id % 17) * 10,
        ...(type === 'Telepeage'
          ? { imageUrl: mapPicture('park'), zoomedOutImageUrl: mapPicture('park-small') }
          : { imageUrl: mapPicture('carpool') }),
      };
    }),
);

export const parkRecord = ({ type, name, capacity, section, imageUrl }: Park): ParkRecord => ({
  name,
  address: 'Échangeur autoroutier',
  city: section.to.name,
  accessMethod: type === 'Telepeage' ? 'badge_in_badge_out' : '',
  capacity,
  description: `<p>À deux minutes de l’${section.road}.</p>`,
  imageUrl,
  lastUpdated: new Date().toISOString(),
  isMk: section.tolled,
});
