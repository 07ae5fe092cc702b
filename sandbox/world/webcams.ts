/*
 * Places webcams along the motorways and writes their records. The list is made on first use and
 * kept until the world starts afresh. The webcams leave out `forward`, so drivers pass them in
 * both directions, though the texts name only the section's end.
 */
import type { Webcam as WebcamRecord } from '@domain/traffic/traffic';
import { originOf } from '../ports.ts';
import { network } from './geography/network.ts';
import { mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

export interface Webcam extends Placemark, Roadside {
  name: string;
}

/** There is a webcam on every ninth section of the motorways. */
export const webcams = part((): Webcam[] =>
  network.sections
    .filter(({ class: roadClass, id, to }) => roadClass === 'motorway' && to.name && id % 9 === 0)
    .map((section) => {
      // The middle point of the line: index 2 of five points, and also of four.
      const position = section.line[Math.floor(section.line.length / 2)];
      return {
        id: `webcam-${section.id}`,
        section,
        passedAt: position,
        positions: [position],
        imageUrl: mapPicture('webcam'),
        name: `${section.road} ${section.to.name}`,
      };
    }),
);

export const webcamRecord = ({ name, section }: Webcam): WebcamRecord => ({
  nom: name,
  description: `<p>${section.road}, vers ${section.to.name}</p>`,
  videoH264: `${originOf('files')}/webcams/motorway.mp4`,
  videoOGG: `${originOf('files')}/webcams/motorway.ogg`,
});
