import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells when a modal about the network or a prompt for the location opens and closes. */
@Injectable({ providedIn: 'root' })
export class TemporaryEventsService {
  readonly modalOpen$ = new Subject<void>();
  readonly modalClose$ = new Subject<void>();
}
