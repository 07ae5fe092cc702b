/*
 * Wraps projected content in a block box, without logic.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-bottom-drawer-preview',
  template: '<ng-content />',
  styles: ':host { display: block; }',
})
export class BottomDrawerPreviewComponent {}
