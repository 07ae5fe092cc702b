import {
  Component,
  type ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, debounceTime, merge, skip } from 'rxjs';

import { IonIcon } from '@core/icons/first-ion-icon';
import { BackButtonComponent } from '@kit/back-button/back-button.component';

import type { PlaceInfo } from './place-info';

/** How long a text has to stand before it is reported. */
const TYPING_PAUSE_MS = 500;

/** The field in which places are searched. It reports what is typed; its parent searches. */
@Component({
  selector: 'app-location-searchbar',
  imports: [BackButtonComponent, IonIcon, TranslatePipe],
  templateUrl: './location-searchbar.component.html',
  styleUrl: './location-searchbar.component.scss',
  host: { '[class.focused]': 'isFocused()', '[class.waiting]': 'waiting()' },
})
export class LocationSearchbarComponent {
  private readonly injector = inject(Injector);

  /** A translation key. */
  readonly placeholderText = input.required<string>();
  readonly currentValue = input<string>();
  readonly displayBackBtn = input(true);
  readonly backUrl = input<string>();
  readonly waiting = input(false);
  readonly searchbarChange = output<string>();
  readonly searchbarFocus = output();
  /** The user wants to search what stands in the field. A focus does not say so: it also comes back from a closed message. */
  readonly searchbarTap = output<string>();
  readonly closeLocationSearch = output();
  /** The user asks for a travel to the chosen place. */
  readonly travelWanted = output<PlaceInfo | undefined>();

  readonly isFocused = signal(false);
  readonly isClearButtonVisible = signal(false);
  readonly isShortcutVisible = signal(false);
  readonly placeSelected = signal<PlaceInfo | undefined>(undefined);
  /** A reported text that comes back as the current value changes nothing: the user may have typed on. */
  readonly text = linkedSignal<string, string>({
    source: () => this.currentValue() ?? '',
    computation: (value, previous) => (previous && value === this.reported.trim() ? previous.value : value),
  });
  /** Restarts the typing pause at once, not with the next rendering: a busy phone would report half a word. */
  private readonly typed = new Subject<void>();
  private reported = '';

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly shortcut = viewChild<ElementRef<HTMLElement>>('shortcut');

  constructor() {
    merge(this.typed, toObservable(computed(() => this.text().trim())).pipe(skip(1)))
      .pipe(debounceTime(TYPING_PAUSE_MS), takeUntilDestroyed())
      .subscribe(() => this.onInput());
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  blur(): void {
    this.field().nativeElement.blur();
  }

  /** The suggestion that had the focus is gone, so the focus moves on to the shortcut for the place. */
  showChosenPlace(place: PlaceInfo): void {
    this.text.set(place.placeSuggestion.line1);
    this.placeSelected.set(place);
    this.isClearButtonVisible.set(false);
    this.isShortcutVisible.set(true);
    this.blur();
    afterNextRender(() => this.shortcut()?.nativeElement.focus(), { injector: this.injector });
  }

  protected onType(text: string): void {
    this.text.set(text);
    this.typed.next();
  }

  protected removeSearch(): void {
    this.text.set('');
    this.onInput();
    this.focus();
  }

  protected onInput(): void {
    this.reported = this.text();
    this.searchbarChange.emit(this.reported);
  }

  protected onFocus(): void {
    this.isFocused.set(true);
    this.isClearButtonVisible.set(true);
    this.searchbarFocus.emit();
  }

  protected onTap(): void {
    this.reported = this.text();
    this.searchbarTap.emit(this.reported);
  }

  protected onBlur(): void {
    this.isFocused.set(false);
    this.text.update((text) => text.trim());
  }

  /** Handles the search key of the keyboard. */
  protected onEnter(): void {
    this.onInput();
    this.blur();
  }

  protected back(): void {
    this.closeLocationSearch.emit();
  }
}
