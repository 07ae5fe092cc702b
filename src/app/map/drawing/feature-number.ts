import type { Feature } from 'geojson';

/** The renderer knows features by numbers only: a feature without one gets its place in the list. */
export function featureNumber({ id }: Feature, index: number): number {
  return Number.isFinite(parseFloat(String(id))) && Number.isFinite(Number(id)) ? Number(id) : index + 1;
}
