import { Injectable, inject } from '@angular/core';
import { type Navigation, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

type Transition = ReturnType<NavController['consumeTransition']>;

/**
 * Ionic's own controller tells only the first outlet of a navigation that it leads to a new root. After a navigation
 * from a page above the tab bar, the old pages of the tab would then live on below the new one.
 */
@Injectable()
export class RootNavController extends NavController {
  private readonly navigations = inject(Router);
  private newRoot?: { id?: Navigation['id']; transition: Transition };

  override consumeTransition(): Transition {
    const transition = super.consumeTransition();
    const id = this.navigations.currentNavigation()?.id;
    if (transition.direction === 'root') {
      this.newRoot = { id, transition };
    }
    return this.newRoot && this.newRoot.id === id ? this.newRoot.transition : transition;
  }
}
