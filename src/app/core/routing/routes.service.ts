import { Injectable } from '@angular/core';

/** A list of path segments, as the router takes it. */
export type RouteCommand = string[];

/** Names the home pages, as a route command or, on demand, as text. */
@Injectable({ providedIn: 'root' })
export class RoutesService {
  root(asText: true): string;
  root(asText?: false): RouteCommand;
  root(asText = false): string | RouteCommand {
    return asText ? '/' : ['/'];
  }

  unauthenticatedHomepage(asText: true): string;
  unauthenticatedHomepage(asText?: false): RouteCommand;
  unauthenticatedHomepage(asText = false): string | RouteCommand {
    return asText ? 'tabs/motorway' : ['tabs', 'motorway'];
  }

  authenticatedHomepage(asText: true): string;
  authenticatedHomepage(asText?: false): RouteCommand;
  authenticatedHomepage(asText = false): string | RouteCommand {
    return asText ? 'tabs/home' : ['tabs', 'home'];
  }
}
