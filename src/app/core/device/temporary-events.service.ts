import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Told around the network and location modals. */
@Injectable({ providedIn: 'root' })
export class TemporaryEventsService {
  readonly modalOpen$ = new Subject<void>();
  readonly modalClose$ = new Subject<void>();
}
