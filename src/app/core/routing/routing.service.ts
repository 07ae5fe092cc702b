/*
 * Takes from each finished navigation the addresses, the title and the data of the innermost
 * route, which others follow as a stream. The ways home all run through `navigateToPage`, where a
 * stored redirection can take over. `observeRouter` must have been called before addresses, title
 * or data are filled; redirections work without it.
 */
import { Injectable, inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { type ActivatedRouteSnapshot, type Data, NavigationEnd, Router } from '@angular/router';
import { type Observable, ReplaySubject, filter } from 'rxjs';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { AppStartupService } from '@core/device/app-startup.service';

import { type RouteCommand, RoutesService } from './routes.service';

/**
 * Compared as whole texts: `/tabs/motorway?area=true` is no start view.
 */
const START_VIEWS = ['/tabs/home', '/tabs/motorway', `/${LOGIN_ROUTE}`];

/** Follows where the user is, and leads home. */
@Injectable({ providedIn: 'root' })
export class RoutingService {
  private readonly router = inject(Router);
  private readonly title = inject(Title);
  private readonly routesService = inject(RoutesService);
  private readonly appStartupService = inject(AppStartupService);

  /** Addresses of the last two finished navigations, as they were asked for. */
  currentUrl = '';
  previousUrl = '';

  /**
   * Late subscribers get the last data at once; before the first finished navigation there is
   * none.
   */
  private readonly routeData$ = new ReplaySubject<Data>(1);
  private pendingRedirection: RouteCommand | null = null;

  /**
   * Call it once: a second subscription would overwrite `previousUrl` with the current address.
   */
  observeRouter(): void {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(({ url }) => {
      this.previousUrl = this.currentUrl;
      this.currentUrl = url;
      const route = deepestOf(this.router.routerState.snapshot.root);
      this.setAppTitle(route, url);
      this.routeData$.next(route.data);
    });
  }

  getRouteData(): Observable<Data> {
    return this.routeData$.asObservable();
  }

  goToGuestHomepage(replace = false): Promise<boolean> {
    return this.navigateToPage(this.routesService.unauthenticatedHomepage(), replace);
  }

  goToAuthenticatedHomepage(replace = false): Promise<boolean> {
    return this.navigateToPage(this.routesService.authenticatedHomepage(), replace);
  }

  navigateToPage(command: RouteCommand, replaceUrl = false): Promise<boolean> {
    // Without `relativeTo` the segments count from the root: `['tabs', 'home']` leads to
    // `/tabs/home` from any page.
    return this.router.navigate(this.getRedirectionCommand(command), { replaceUrl });
  }

  /** The next call of `navigateToPage` leads to this page instead of its own. */
  setRedirection(command: RouteCommand): void {
    this.pendingRedirection = command;
  }

  /** A pending redirection takes the place of the page that was asked for, once. */
  getRedirectionCommand(command: RouteCommand): RouteCommand {
    return this.flushPendingRedirection() ?? command;
  }

  /**
   * Reading also clears, so a caller that ignores the result cancels the redirection.
   */
  flushPendingRedirection(): RouteCommand | null {
    const pending = this.pendingRedirection;
    this.pendingRedirection = null;
    return pending;
  }

  isStartView(url: string): boolean {
    return START_VIEWS.includes(url);
  }

  /**
   * Reports each visit of a start view, not just the first.
   */
  setAppTitle(route: ActivatedRouteSnapshot, url: string): void {
    this.title.setTitle((route.data['title'] as string | undefined) ?? 'Pelm Nav');
    if (this.isStartView(url)) {
      this.appStartupService.startViewReady();
    }
  }
}

/**
 * Follows the first child down to the leaf; a route without children is its own answer.
 */
function deepestOf(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot {
  return route.firstChild ? deepestOf(route.firstChild) : route;
}
