import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, type Observable, Subject, catchError, defer, finalize, of, switchAll } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';

import type { PlaceInfo } from './place-info';
import { PlacesAutocompleteService } from './places-autocomplete.service';

/** What a search field and the list of its suggestions share. Each component that shows them provides its own. */
@Injectable()
export class PlaceSearch {
  private readonly loggerService = inject(LoggerService);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);

  /** The text searched last, without blanks at its ends, or the name of the chosen place. */
  readonly searchInput = signal('');
  /** The places found last; they stay until the next answer. */
  readonly places = signal<readonly PlaceInfo[]>([]);
  /** Whether the list shows the places, or that there are none. */
  readonly displayResult = signal(false);
  readonly waiting = signal(false);
  /** True with each answer, false each time that the list is emptied. */
  readonly listDisplayed = new Subject<boolean>();

  /** Each search ends the one before it. */
  private readonly searches = new Subject<Observable<readonly PlaceInfo[]>>();
  private isAnswerMissing = false;

  constructor() {
    this.searches.pipe(switchAll(), takeUntilDestroyed()).subscribe((places) => this.show(places));
  }

  /** Whether the text is to be searched: the field also reports unchanged texts and the name of a chosen place. */
  isNew(text: string): boolean {
    return this.isAnswerMissing || text.trim() !== this.searchInput();
  }

  /** Searches the text. One without anything to search for finds nothing. */
  search(text: string, onlyFrance = false): void {
    this.take(text);
    const query = this.placesAutocompleteService.filterSearchInput(text);
    this.searches.next(query ? this.find(query, onlyFrance) : of([]));
  }

  /** Shows the text without searching it. */
  close(text: string): void {
    this.take(text);
    this.stop();
    this.emptyList();
  }

  /** Ends the search and leaves the list as it is. */
  stop(): void {
    this.searches.next(EMPTY);
  }

  private take(text: string): void {
    this.searchInput.set(text.trim());
    this.isAnswerMissing = false;
  }

  private find(query: string, onlyFrance: boolean): Observable<readonly PlaceInfo[]> {
    return defer(() => {
      this.waiting.set(true);
      return this.placesAutocompleteService.findPlaces(query, onlyFrance);
    }).pipe(
      catchError((error: unknown) => {
        this.loggerService.warn('No place found.', error);
        this.isAnswerMissing = true;
        // An empty list says "No result", but that was the answer to another text.
        if (!this.places().length) {
          this.emptyList();
        }
        return EMPTY;
      }),
      finalize(() => this.waiting.set(false)),
    );
  }

  private show(places: readonly PlaceInfo[]): void {
    if (!places.length) {
      this.emptyList();
    }
    this.places.set(places);
    this.displayResult.set(true);
    this.listDisplayed.next(true);
  }

  private emptyList(): void {
    this.places.set([]);
    this.displayResult.set(false);
    this.listDisplayed.next(false);
  }
}
