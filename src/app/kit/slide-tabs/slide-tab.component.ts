import { Component, TemplateRef, viewChild } from '@angular/core';

/** What one tab of a set shows. */
@Component({
  selector: 'app-tab',
  template: '<ng-template><ng-content /></ng-template>',
})
export class SlideTabComponent {
  readonly template = viewChild.required(TemplateRef);
}
