import type { Position } from 'geojson';

import type { LatLng } from '@core/utils/distance-calculator';

export interface TrafficEvent {
  id: string;
  /** The kind of event, such as "RouteFermee". */
  type: string;
  logoUrl: string;
  /** HTML. */
  description: string;
  road: string;
  sourceDisplayableName: string;
  lastUpdateDate: string;
  /** In metres; only for events along a route. */
  distanceFromOrigin?: number;
  geometry?: TrafficEventGeometry;
}

/** Encoded polylines of precision 5 along a route, plain positions on a map. */
export interface TrafficEventGeometry {
  polyline?: string;
  point?: string;
  points?: Position | Position[];
}

/** An event on the map of the guidance. */
export interface TrafficEventMarker {
  markerId: string;
  coordinates: LatLng;
  imageUrl: string;
}

export interface TrafficColorSegment {
  /** Identifier of the road segment in the traffic tiles. */
  segmentId: number;
  /** "Green", "Orange", "Red" or "Black". */
  segmentColor: string;
}

export interface Tweet {
  userName: string;
  userShortName: string;
  date: string | number;
  text: string;
  urlMedia?: string;
}

export interface Webcam {
  nom: string;
  /** HTML. */
  description: string;
  videoH264: string;
  videoOGG: string;
}

export interface Radio {
  url: string;
}

/** The alert of a saved travel: on one date, or each week on the enabled days. */
export interface TrafficAlertData {
  travelId: number;
  /** Both identifiers are absent until the alert is created. */
  alertId?: number;
  ruleId?: number;
  isEnabled: boolean;
  isRecurring?: boolean;
  alertDate?: string | null;
  mondayEnabled?: boolean;
  tuesdayEnabled?: boolean;
  wednesdayEnabled?: boolean;
  thursdayEnabled?: boolean;
  fridayEnabled?: boolean;
  saturdayEnabled?: boolean;
  sundayEnabled?: boolean;
  /** Both times are in UTC. */
  startTimeAsSecondsFromMidnight?: number;
  endTimeAsSecondsFromMidnight?: number;
}
