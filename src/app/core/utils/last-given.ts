import { type Signal, linkedSignal } from '@angular/core';

/** Keeps what was there, as long as the source has nothing (null or undefined). */
export const lastGiven = <T>(source: () => T): Signal<T> =>
  linkedSignal<T, T>({ source, computation: (given, previous) => given ?? previous?.value ?? given });
