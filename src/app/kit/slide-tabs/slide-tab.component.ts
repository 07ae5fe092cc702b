import { Component, TemplateRef, viewChild } from '@angular/core';

/** The content of one tab in `app-tabs`. */
@Component({
  selector: 'app-tab',
  template: '<ng-template><ng-content /></ng-template>',
})
export class SlideTabComponent {
  readonly template = viewChild.required(TemplateRef);
}
