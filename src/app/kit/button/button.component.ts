import { Component, input, output } from '@angular/core';

/** A white row that acts: a picture marked `icon-start`, words, a picture marked `icon-end`. */
@Component({
  selector: 'app-button',
  template: `
    <button type="button" [class.disabled]="disabled()" (click)="clicked.emit($event)">
      <ng-content select="[icon-start]" />
      <span><ng-content /></span>
      <ng-content select="[icon-end]" />
    </button>
  `,
  styleUrl: './button.component.scss',
})
export class ButtonComponent {
  /** Only dims the button: it still reports clicks, so that the page can say why nothing happens. */
  readonly disabled = input(false);
  readonly clicked = output<MouseEvent>();
}
