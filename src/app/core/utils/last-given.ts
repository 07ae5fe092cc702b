import { type Signal, linkedSignal } from '@angular/core';

/** Follows the source, but keeps its last value while the source is null or undefined. */
export const lastGiven = <T>(source: () => T): Signal<T> =>
  linkedSignal<T, T>({ source, computation: (given, previous) => given ?? previous?.value ?? given });
