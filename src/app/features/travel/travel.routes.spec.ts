/*
 * Checks that a path whose first part is not entirely digits falls through the travel routes to
 * the wildcard.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import travelRoutes from './travel.routes';

@Component({ template: '' })
class NotFoundPage {}

it.each(['/travel/abc', '/travel/12a/toll-price'])('finds no travel under %s', async (url) => {
  // The wildcard must stand last, since the router takes the first match. It is a top-level route,
  // so its page appears as the root's first child.
  const routes = [
    { path: 'travel', children: travelRoutes },
    { path: '**', component: NotFoundPage },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(url);
  expect(router.routerState.snapshot.root.firstChild?.component).toBe(NotFoundPage);
});
