import { Component, computed, input, output } from '@angular/core';

/** A text with a link: its words in square brackets, if it has any. The component around it opens the address. */
@Component({
  selector: 'app-linked-text',
  template: `
    <span [innerHTML]="parts()[0]"></span>
    @if (parts()[1]; as link) {
      <a [href]="href()" (click)="opened.emit(); $event.preventDefault()">{{ link }}</a>
      <span [innerHTML]="parts()[2]"></span>
    }
  `,
  styles: `
    /* The link is one box, so that a tap on its middle never meets the check box whose label it may stand in. */
    a {
      position: relative;
      display: inline-block;
      margin: -4px 0;
      padding: 4px 0;
    }
    /* A finger is led to the nearest thing that reacts to it: the words do so, too, or the link would take their taps. */
    span:active {
      opacity: 1;
    }
  `,
})
export class LinkedTextComponent {
  readonly text = input.required<string>();
  readonly href = input.required<string>();
  readonly opened = output();

  protected readonly parts = computed(() => this.text().split(/[[\]]/));
}
