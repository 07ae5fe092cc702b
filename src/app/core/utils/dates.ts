export const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

const distance = (a: Date, b: Date): number => Math.abs(a.getTime() - b.getTime());

/** Whole days between two instants, in whichever order. */
export const diffDays = (a: Date, b: Date): number => Math.trunc(distance(a, b) / DAY_MS);

export const diffHours = (a: Date, b: Date): number => Math.trunc(distance(a, b) / HOUR_MS);
