import { Subject, type Observable } from 'rxjs';

import { isSet } from '@map/library/is-set';

/** A place on the route, `abscissa` kilometres from its start. */
export interface RouteAlert {
  abscissa?: number;
  /** Kilometres before the place (`start`) and after it (`stop`) at which to tell the driver's passing, too. */
  start?: number;
  stop?: number;
  options?: { units?: string };
}

export type RouteAlertType = 'abscissa' | 'start' | 'stop';

export interface RouteAlertEvent {
  routeAlert: RouteAlert;
  type: RouteAlertType;
}

interface Watch {
  routeAlert: RouteAlert;
  /** In tenths of a kilometre: decimal sums would not match exactly. */
  marks: Map<RouteAlertType, number>;
  events: Subject<RouteAlertEvent>;
}

const tenths = (kilometres: number): number => Math.round(kilometres * 10);

/** Tells when the driver passes certain places, once each. */
export class RouteAlerts {
  private watches: Watch[] = [];

  add(alert: RouteAlert & { abscissa: number }): Observable<RouteAlertEvent> {
    const { abscissa, start, stop, options } = alert;
    const marks = new Map<RouteAlertType, number>([['abscissa', tenths(abscissa)]]);
    if (isSet(start)) {
      marks.set('start', tenths(abscissa - start));
    }
    if (isSet(stop)) {
      marks.set('stop', tenths(abscissa + stop));
    }
    const events = new Subject<RouteAlertEvent>();
    this.watches.push({
      routeAlert: { ...alert, options: { ...options, units: options?.units ?? 'kilometers' } },
      marks,
      events,
    });
    return events.asObservable();
  }

  /** Tells what the driver passes now, that many metres from the start of the route. */
  check(distanceTraveled: number): void {
    const here = Math.round(distanceTraveled / 100);
    for (const { routeAlert, marks, events } of this.watches) {
      for (const [type, mark] of [...marks]) {
        if (mark === here) {
          marks.delete(type);
          events.next({ routeAlert, type });
        }
      }
    }
  }

  clear(): void {
    this.watches = [];
  }
}
