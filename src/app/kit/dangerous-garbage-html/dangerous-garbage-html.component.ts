import { Component, input } from '@angular/core';

/** Shows HTML that the back end sends, cleaned of whatever could run. */
@Component({
  selector: 'app-dangerous-garbage-html',
  template: `<div [innerHTML]="garbageHTML()"></div>`,
})
export class DangerousGarbageHtmlComponent {
  readonly garbageHTML = input<string | null>();
}
