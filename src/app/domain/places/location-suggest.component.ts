import { Component, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Subject, catchError, finalize, switchMap } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { KeyboardService } from '@core/device/keyboard.service';

import { LocationSearchbarComponent } from './location-searchbar.component';
import { LocationSuggestionsListComponent } from './location-suggestions-list.component';
import type { PlaceInfo } from './place-info';
import { PlacesAutocompleteService } from './places-autocomplete.service';

const MIN_LENGTH = 2;

/** A field that suggests places while the user types, in a list over the page. */
@Component({
  selector: 'app-location-suggest',
  imports: [LocationSearchbarComponent, LocationSuggestionsListComponent],
  template: `
    <app-location-searchbar
      [currentValue]="searchInput()"
      [placeholderText]="placeholderText()"
      [backUrl]="backUrl()"
      [displayBackBtn]="displayBackBtn()"
      [waiting]="waiting()"
      (searchbarFocus)="onSearchbarFocus($event)"
      (searchbarChange)="onSearchbarChange($event)"
      (travelWanted)="travelWanted.emit($event)"
    />
    <app-location-suggestions-list
      [places]="places()"
      [displayResult]="displayResult()"
      [keyboardHeight]="keyboardHeight()"
      (selectedPlace)="selectPlace($event)"
    />
  `,
  styles: `
    /* The page is what the list's place is fixed to. */
    app-location-suggestions-list {
      position: fixed;
      inset: calc(70px + var(--safe-area-inset-top)) 0 auto;
      padding-top: 12px;
    }
  `,
})
export class LocationSuggestComponent {
  private readonly keyboardService = inject(KeyboardService);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);

  readonly backUrl = input('');
  readonly displayBackBtn = input(true);
  readonly searchOnlyFrance = input(false);
  readonly placeholderText = input('common.search-place');
  readonly searchBarFocus = output();
  readonly searchBarChange = output<string>();
  readonly placeSelected = output<PlaceInfo>();
  readonly travelWanted = output<PlaceInfo | undefined>();
  readonly listDisplayed = output<boolean>();
  readonly keyboardDidHide = output();

  protected readonly searchInput = signal('');
  protected readonly places = signal<PlaceInfo[]>([]);
  protected readonly displayResult = signal(false);
  protected readonly waiting = signal(false);
  protected readonly keyboardHeight = signal(0);

  private readonly searchbar = viewChild.required(LocationSearchbarComponent);
  /** An empty one only ends the search before it. */
  private readonly queries = new Subject<string>();
  /** What the list, or the chosen place, answers. */
  private answeredText: string | null = '';

  constructor() {
    this.queries
      .pipe(
        switchMap((query) => (query ? this.findPlaces(query) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((places) => this.showPlaces(places));
    this.followKeyboard();
  }

  focus(): void {
    this.searchbar().focus();
  }

  blur(): void {
    this.searchbar().blur();
  }

  protected onSearchbarFocus(text: string): void {
    this.searchBarFocus.emit();
    this.searchbarInputSearch(text);
  }

  /** The field also reports the name of a chosen place. */
  protected onSearchbarChange(text: string): void {
    this.searchBarChange.emit(text);
    if (text.trim() !== this.answeredText) {
      this.searchbar().isShortcutVisible.set(false);
      this.searchbarInputSearch(text);
    }
  }

  protected selectPlace(place: PlaceInfo): void {
    const { line1 } = place.placeSuggestion;
    this.emptyList();
    this.answeredText = line1;
    this.searchInput.set(line1);
    const searchbar = this.searchbar();
    searchbar.text.set(line1);
    searchbar.isClearButtonVisible.set(false);
    searchbar.isShortcutVisible.set(true);
    searchbar.placeSelected.set(place);
    searchbar.blur();
    this.placeSelected.emit(place);
  }

  private searchbarInputSearch(text: string): void {
    this.answeredText = text.trim();
    this.searchInput.set(this.answeredText);
    const query = this.placesAutocompleteService.filterSearchInput(text);
    if (query.length < MIN_LENGTH) {
      this.emptyList();
    } else {
      this.queries.next(query);
    }
  }

  private findPlaces(query: string) {
    this.waiting.set(true);
    return this.placesAutocompleteService.findPlaces(query, this.searchOnlyFrance()).pipe(
      catchError(() => {
        this.answeredText = null;
        if (!this.places().length) {
          this.emptyList();
        }
        return EMPTY;
      }),
      finalize(() => this.waiting.set(false)),
    );
  }

  private showPlaces(places: PlaceInfo[]): void {
    if (!places.length) {
      this.emptyList();
    }
    this.places.set(places);
    this.displayResult.set(true);
    this.listDisplayed.emit(true);
  }

  private emptyList(): void {
    this.queries.next('');
    this.places.set([]);
    this.displayResult.set(false);
    this.listDisplayed.emit(false);
  }

  /** On iOS the keyboard lies over the list, which then makes itself shorter. */
  private followKeyboard(): void {
    const isIOS = inject(DeviceService).isIOS();
    this.keyboardService
      .keyboardWillShow()
      .pipe(takeUntilDestroyed())
      .subscribe(({ keyboardHeight }) => this.keyboardHeight.set(isIOS ? keyboardHeight : 0));
    this.keyboardService
      .keyboardWillHide()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keyboardHeight.set(0));
    this.keyboardService
      .keyboardDidHide()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keyboardDidHide.emit());
    void this.keyboardService.setResizeMode('none');
    inject(DestroyRef).onDestroy(() => void this.keyboardService.setDefaultResizeMode());
  }
}
