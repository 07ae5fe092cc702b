import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

/** Remembers where the user is and was, by the addresses that were asked for. */
@Injectable({ providedIn: 'root' })
export class RoutingService {
  private readonly router = inject(Router);

  currentUrl = '';
  previousUrl = '';

  observeRouter(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        this.previousUrl = this.currentUrl;
        this.currentUrl = event.url;
      }
    });
  }
}
