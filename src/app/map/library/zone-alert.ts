import type { Units } from '@turf/helpers';
import type { Subject } from 'rxjs';

/** A circle that the centre of the map enters and leaves. */
export interface Zone {
  id: string;
  center: [lng: number, lat: number];
  radius: number;
  /** "kilometers" unless told otherwise. */
  units?: Units;
}

export interface ZoneEvent extends Required<Zone> {
  type: 'entered' | 'exited';
}

export interface ZoneAlert extends Required<Zone> {
  isInZone: boolean;
  events: Subject<ZoneEvent>;
}
