const HOUR = 3_600_000;
const DAY = 24 * HOUR;

const distance = (a: Date, b: Date): number => Math.abs(a.getTime() - b.getTime());

/** Whole days between two instants, in whichever order. */
export const diffDays = (a: Date, b: Date): number => Math.trunc(distance(a, b) / DAY);

export const diffHours = (a: Date, b: Date): number => Math.trunc(distance(a, b) / HOUR);
