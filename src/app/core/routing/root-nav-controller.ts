import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import {
  type Navigation,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
  UrlSerializer,
} from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

type Transition = ReturnType<NavController['consumeTransition']>;
type Direction = Parameters<NavController['setDirection']>;

/**
 * Ionic's own controller tells only the first outlet of a navigation that it leads to a new root. After a navigation
 * from a page above the tab bar, the old pages of the tab would then live on below the new one.
 *
 * It also forgets the direction when a guard leads elsewhere, or when another navigation ends before its page has opened.
 * The way back would then lead forward, and the next way back would return to the page that the user has left.
 */
@Injectable()
export class RootNavController extends NavController {
  private readonly navigations: Router;
  private newRoot?: { id?: Navigation['id']; transition: Transition };
  /** The direction that was last asked for, until its page opens. */
  private asked?: Direction;

  constructor() {
    const router = inject(Router);
    super(inject(Platform), inject(Location), inject(UrlSerializer), router);
    this.navigations = router;
    let running: Direction | undefined;
    // Ionic's controller listens before this one does, and has forgotten the direction by then.
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        running = this.asked;
      } else if (event instanceof NavigationCancel || event instanceof NavigationError) {
        const isRedirected = event instanceof NavigationCancel && event.code === NavigationCancellationCode.Redirect;
        if (this.asked && (isRedirected || this.asked !== running)) {
          super.setDirection(...this.asked);
        } else {
          this.asked = undefined;
        }
      } else if (event instanceof NavigationSkipped) {
        // The page is open already. Ionic's controller would keep the direction for the next one.
        this.asked = undefined;
        super.consumeTransition();
      }
    });
  }

  override setDirection(...direction: Direction): void {
    this.asked = direction;
    super.setDirection(...direction);
  }

  override consumeTransition(): Transition {
    this.asked = undefined;
    const transition = super.consumeTransition();
    const id = this.navigations.currentNavigation()?.id;
    if (transition.direction === 'root') {
      this.newRoot = { id, transition };
    }
    return this.newRoot && this.newRoot.id === id ? this.newRoot.transition : transition;
  }
}
