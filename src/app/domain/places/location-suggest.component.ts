/*
 * Joins the search field to its list of suggestions and keeps both in step with the phone's
 * keyboard, its back button and the router. A text reported by the field is passed on to the page,
 * then compared with the last one, and if new it is either searched or, when too short, used to
 * close the list. The results come back as signals of the injected PlaceSearch, which the template
 * hands to the list, and a chosen place goes out through placeSelected. The state of the search
 * lives in PlaceSearch, not in the handlers here.
 */
import { Component, DestroyRef, ElementRef, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { outputFromObservable, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { filter } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { KeyboardService } from '@core/device/keyboard.service';
import { isInFront } from '@core/utils/is-in-front';

import { LocationSearchbarComponent } from './location-searchbar.component';
import { LocationSuggestionsListComponent } from './location-suggestions-list.component';
import type { PlaceInfo } from './place-info';
import { PlaceSearch } from './place-search';
import { PlacesAutocompleteService } from './places-autocomplete.service';

/**
 * Counted after filterSearchInput, so blanks at the ends and semicolons do not help: " L; " has
 * length 1 and closes the list.
 */
const MIN_LENGTH = 2;
/** The phone's back button reaches the list before the page below it, and after a dialog above it. */
const BACK_BUTTON_PRIORITY = 99.25;

/** A field that suggests places while the user types, in a list over the page. */
@Component({
  selector: 'app-location-suggest',
  imports: [LocationSearchbarComponent, LocationSuggestionsListComponent],
  providers: [PlaceSearch],
  template: `
    <app-location-searchbar
      [currentValue]="search.searchInput()"
      [placeholderText]="placeholderText()"
      [backUrl]="backUrl()"
      [displayBackBtn]="displayBackBtn()"
      [waiting]="search.waiting()"
      (searchbarFocus)="searchBarFocus.emit()"
      (searchbarTap)="onSearchbarTap($event)"
      (searchbarChange)="onSearchbarChange($event)"
      (travelWanted)="travelWanted.emit($event)"
    />
    <app-location-suggestions-list
      [places]="search.places()"
      [displayResult]="search.displayResult()"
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
  protected readonly search = inject(PlaceSearch);

  readonly backUrl = input('');
  readonly displayBackBtn = input(true);
  readonly searchOnlyFrance = input(false);
  readonly placeholderText = input('common.search-place');
  readonly searchBarFocus = output();
  readonly searchBarChange = output<string>();
  /** Undefined once the search is cleared. */
  readonly placeSelected = output<PlaceInfo | undefined>();
  readonly travelWanted = output<PlaceInfo | undefined>();
  readonly listDisplayed = outputFromObservable(this.search.listDisplayed);
  readonly keyboardDidHide = output();

  protected readonly keyboardHeight = signal(0);

  private readonly searchbar = viewChild.required(LocationSearchbarComponent);

  /**
   * The helpers called here use inject, effect and takeUntilDestroyed, which need an injection
   * context, so they cannot move to a later hook as they are.
   */
  constructor() {
    this.followKeyboard();
    this.followBackButton();
    // A link may lead to the page that the list covers, and whoever comes back to a page wants to see that page.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.closeList());
  }

  focus(): void {
    this.searchbar().focus();
  }

  blur(): void {
    this.searchbar().blur();
  }

  /** Searches again, unless the list for the text is there or on its way. */
  protected onSearchbarTap(text: string): void {
    // After a choice the text is not new, yet the list is closed and nothing is waiting, so a tap
    // searches the name again. After a failure isNew is true by itself. While an answer is
    // awaited, a second tap on the same text does nothing.
    if (this.search.isNew(text) || !(this.search.displayResult() || this.search.waiting())) {
      this.searchbarInputSearch(text);
    }
  }

  /**
   * Emits the text even when no search follows. An emptied field also withdraws the chosen place,
   * and a new empty text then closes the list, being below the minimum length.
   */
  protected onSearchbarChange(text: string): void {
    this.searchBarChange.emit(text);
    if (!text) {
      this.placeSelected.emit(undefined);
    }
    if (this.search.isNew(text)) {
      this.searchbar().isShortcutVisible.set(false);
      this.searchbarInputSearch(text);
    }
  }

  protected selectPlace(place: PlaceInfo): void {
    // Closing comes first: it makes the name the current text and ends a running search, so when
    // the field reports that same name, isNew is false and the list stays closed.
    this.search.close(place.placeSuggestion.line1);
    this.searchbar().showChosenPlace(place);
    this.placeSelected.emit(place);
  }

  private searchbarInputSearch(text: string): void {
    if (this.placesAutocompleteService.filterSearchInput(text).length < MIN_LENGTH) {
      this.search.close(text);
    } else {
      this.search.search(text, this.searchOnlyFrance());
    }
  }

  /** Keeps the text that was searched. */
  private closeList(): void {
    this.search.close(this.search.searchInput());
    this.blur();
  }

  private followBackButton(): void {
    const { backButton } = inject(Platform);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The handler is registered only while the list is displayed. The cleanup runs before the
    // effect runs again and when the component is destroyed, so no handler is left behind.
    effect((onCleanup) => {
      if (this.search.displayResult()) {
        const subscription = backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, (goOn) => {
          if (isInFront(element)) {
            this.closeList();
          } else {
            // The list is not in front, so the press goes on to the next handler in order of
            // priority.
            goOn();
          }
        });
        onCleanup(() => subscription.unsubscribe());
      }
    });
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
    // This mode is meant for the life of the component; the destroy hook asks for the default
    // again, for the pages that come after.
    void this.keyboardService.setResizeMode('none');
    inject(DestroyRef).onDestroy(() => void this.keyboardService.setDefaultResizeMode());
  }
}
