/**
 * Rules out null and undefined only; 0, '' and false count as set.
 */
export const isSet = <T>(value: T | null | undefined): value is T => value !== undefined && value !== null;
