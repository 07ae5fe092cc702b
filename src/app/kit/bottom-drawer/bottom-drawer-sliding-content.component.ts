/*
 * Gives projected content a block box and no behaviour.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-bottom-drawer-sliding-content',
  template: '<ng-content />',
  styles: ':host { display: block; }',
})
export class BottomDrawerSlidingContentComponent {}
