/**
 * Tells apart the parts of a road map; each value repeats its name.
 */
export enum RoadMapPartType {
  Origin = 'Origin',
  Destination = 'Destination',
  Waypoint = 'Waypoint',
  GuidingInstruction = 'GuidingInstruction',
}
