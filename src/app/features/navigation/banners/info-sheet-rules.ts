import { TrafficEventType } from '@domain/traffic/traffic-event-type';

/** A window of remaining kilometres: `min` is its far edge, `max` its near one, and neither belongs to it. */
export interface DisplayWindow {
  min: number;
  max: number;
}

/** When a banner announces an event or an area, and for how long. */
export interface InfoSheetRule {
  type: TrafficEventType;
  displayBetween: readonly DisplayWindow[];
  /** In seconds; without it the banner stays. */
  duration?: number;
}

const between = (...windows: [min: number, max: number][]): DisplayWindow[] =>
  windows.map(([min, max]) => ({ min, max }));

const T = TrafficEventType;
const SECONDS = 20;
const TWICE = between([20, 10], [5, 0]);
const EARLY = between([20, 0]);
const LATE = between([5, 0]);
const BEFORE_EXIT = between([20, 5]);

export const trafficEventInfoSheetRules: readonly InfoSheetRule[] = [
  { type: T.VehiculeEnContresens, displayBetween: between([40, 0]) },
  ...(
    [
      [T.Neige, EARLY],
      [T.Grele, EARLY],
      [T.Inondation, TWICE],
      [T.ChausseeGlissante, TWICE],
      [T.Accident, TWICE],
      [T.Bouchon, LATE],
      [T.VehiculeEnFeu, TWICE],
      [T.VehiculeEnPanne, LATE],
      [T.Eboulement, TWICE],
      [T.Incendie, TWICE],
      [T.Obstacle, between([10, 0])],
      [T.Manifestation, TWICE],
      [T.OperationEscargot, TWICE],
      [T.Pieton, between([10, 0])],
      [T.PresenceAnimal, EARLY],
      [T.Deneigement, EARLY],
      [T.Travaux, LATE],
      [T.ChantierTemporaire, LATE],
      [T.TraitementChaussee, EARLY],
      [T.RegulationVitesse, LATE],
      [T.DegradationService, between([50, 40])],
      [T.AccesDeconseille, BEFORE_EXIT],
      [T.SortieConseillee, BEFORE_EXIT],
      [T.SortieDeconseillee, BEFORE_EXIT],
      [T.SortieInterdite, BEFORE_EXIT],
    ] as const
  ).map(([type, displayBetween]) => ({ type, displayBetween, duration: SECONDS })),
];

export const areaInfoSheetRule: InfoSheetRule = { type: T.Area, displayBetween: between([15, 0.15]) };
