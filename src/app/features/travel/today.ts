import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { startOfToday } from 'date-fns';
import { map, timer } from 'rxjs';

const MINUTE_MS = 60_000;

/** The start of the present day, in milliseconds. Who shows "today" reads it, as the app may stay open over midnight. */
export const injectToday = (): Signal<number | undefined> =>
  toSignal(timer(0, MINUTE_MS).pipe(map(() => startOfToday().getTime())));
