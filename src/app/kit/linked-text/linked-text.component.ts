import { Component, computed, input, output } from '@angular/core';

/** A text whose words in square brackets are a link, wherever a language has them. Whoever holds it opens the address. */
@Component({
  selector: 'app-linked-text',
  template: `
    <span [innerHTML]="parts()[0]"></span>
    @if (parts()[1]; as link) {
      <a [href]="href()" (click)="opened.emit(); $event.preventDefault()">{{ link }}</a>
      <span [innerHTML]="parts()[2]"></span>
    }
  `,
})
export class LinkedTextComponent {
  readonly text = input.required<string>();
  readonly href = input.required<string>();
  readonly opened = output();

  protected readonly parts = computed(() => this.text().split(/[[\]]/));
}
