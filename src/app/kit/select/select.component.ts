/*
 * Shows the options of a config and keeps the choice, the search text and the open state in
 * signals of its own. Opening or searching changes the rendered options, and an effect then builds
 * a new key manager for them and places the focus. Choosing marks the option, closes the list,
 * gives the focus back to the opener and only then tells the parent.
 */
import { FocusKeyManager } from '@angular/cdk/a11y';
import {
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';
import { UnfoldDirective } from '@kit/fold/unfold.directive';

import type { SelectConfig, SelectOption } from './select-config';

/**
 * Shared by all instances, so that each gets an id of its own: select-1, select-2 and so on.
 */
let count = 0;

/** A dropdown whose options have room for a picture and a description. The keyboard moves in it as in a native one. */
@Component({
  selector: 'app-select',
  imports: [IonIcon, UnfoldDirective],
  templateUrl: './select.component.html',
  styleUrl: './select.component.scss',
  host: {
    class: 'form-field',
    '[class.alert]': 'error()',
    '(keydown.escape)': 'escape($event)',
    '(focusout)': 'closeFromOutside($event.relatedTarget)',
    '(document:click)': 'closeFromOutside($event.target)',
  },
})
export class SelectComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly selectConfig = input.required<SelectConfig>();
  readonly error = input('');
  readonly selectedItem = output<string>();

  protected readonly id = `select-${++count}`;
  protected readonly isOpen = signal(false);
  /**
   * A local copy that selectOption may change. A new config from the parent replaces it, and its
   * selected flags count again.
   */
  protected readonly options = linkedSignal(() => this.selectConfig().selectOptions);
  /**
   * Emptied whenever the list opens or closes.
   */
  protected readonly searched = linkedSignal({ source: this.isOpen, computation: () => '' });
  protected readonly found = computed(() => {
    const searched = this.searched().toLowerCase();
    // An empty search keeps each option, as any string includes the empty one.
    return this.options().filter(({ title }) => title.toLowerCase().includes(searched));
  });
  protected keys?: FocusKeyManager<{ focus(): void; getLabel(): string }>;

  private readonly opener = viewChild.required<ElementRef<HTMLElement>>('opener');
  private readonly choices = viewChildren<ElementRef<HTMLElement>>('choice');

  constructor() {
    // Runs again when the rendered options change, since a key manager built from an array knows
    // only the elements it was given.
    effect(() => {
      const choices = this.choices().map(({ nativeElement }) => ({
        focus: () => nativeElement.focus(),
        getLabel: () => nativeElement.textContent.trim(),
      }));
      // Only the rendered options may trigger the effect. If the reads in here counted too, a
      // change of the config or the choice could move the focus by itself.
      untracked(() => {
        this.keys = new FocusKeyManager(choices).withHomeAndEnd().withTypeAhead();
        // indexOf gives -1 when nothing is selected or the search hides the selected option, and
        // the first one is taken then. With the second of three selected, this is 1.
        const active = Math.max(0, this.found().indexOf(this.getSelectedOption()!));
        // Unlike setActiveItem, this does not move the focus, which is left to the lines below.
        this.keys.updateActiveItem(active);
        // With a search field the focus stays where it is, or each typed letter would throw the
        // user out of the field.
        if (!this.selectConfig().search) {
          // The list slides into sight by itself, so the focus must not scroll the page.
          this.choices()[active]?.nativeElement.focus({ preventScroll: true });
        }
      });
    });
  }

  /**
   * Also closes the list when it is open.
   */
  openSelect(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  /**
   * If several options are marked, the last one counts. Undefined if none is.
   */
  getSelectedOption(): SelectOption | undefined {
    return this.options().findLast(({ selected }) => selected);
  }

  selectOption(value: string): void {
    // Makes new objects, so the parent's config is left as it was.
    this.options.update((options) => options.map((option) => ({ ...option, selected: option.value === value })));
    this.close();
    this.selectedItem.emit(value);
  }

  /** The Escape key closes only the list, not the modal around it. */
  protected escape(event: Event): void {
    if (this.isOpen()) {
      event.stopPropagation();
      this.close();
    }
  }

  protected close(): void {
    // When the list is already closed, the focus must not be pulled to the opener.
    if (this.isOpen()) {
      this.isOpen.set(false);
      this.opener().nativeElement.focus({ preventScroll: true });
    }
  }

  /** Without a target, the whole window has lost the focus, and the list stays open. */
  protected closeFromOutside(target: EventTarget | null): void {
    if (target && !this.element.contains(target as Node)) {
      // Unlike close, this leaves the focus alone, as the user has already gone elsewhere.
      this.isOpen.set(false);
    }
  }
}
