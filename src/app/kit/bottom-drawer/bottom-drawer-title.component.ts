/*
 * Puts projected content into a block box, nothing more.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-bottom-drawer-title',
  template: '<ng-content />',
  styles: ':host { display: block; }',
})
export class BottomDrawerTitleComponent {}
