/*
 * Checks how a registered configuration is matched to a request, and what happens when equal ones
 * are registered. Both tests use one request, `profile`, and vary the configuration around it.
 */
import { HttpHeaders, HttpParams, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';

import { HttpRequestMethod } from './http-request-method';
import type { RequestToIntercept } from './request-to-intercept';
import { RequestsToInterceptService } from './requests-to-intercept.service';

const HOME = '/tabs/home';
const configuration: RequestToIntercept = {
  url: 'customer/profile$',
  httpRequestMethod: HttpRequestMethod.Get,
  page: HOME,
  openModalNetworkDisabled: true,
  openModalHttpError: true,
  openModalForEachRequest: false,
  retryRequest: false,
  cache: false,
};
/**
 * The client keeps `params` apart from `url`, so `force` is not part of the text that the pattern
 * searches. One header carries two values, so that a match on either can be tested.
 */
const profile = new HttpRequest('GET', 'https://back.test/customer/profile', {
  params: new HttpParams({ fromObject: { force: true } }),
  headers: new HttpHeaders({ 'x-api-version': ['2', '3'], 'x-empty': '' }),
});

describe('RequestsToInterceptService', () => {
  // Each row overrides some fields of `configuration` and states whether `profile` should then
  // find it. Header names match in any case, whereas the address pattern is case-sensitive.
  it.each([
    ['its own request', {}, true],
    ['another page', { page: '/tabs/motorway' }, false],
    ['another method', { httpRequestMethod: HttpRequestMethod.Post }, false],
    ['part of the address', { url: 'mer/pro' }, true],
    ['another case', { url: 'Customer' }, false],
    ['query parameters added by the client', { url: 'force' }, false],
    ['one of the values of a header', { requestHeaders: { 'X-Api-Version': '3' } }, true],
    ['another value of a header', { requestHeaders: { 'x-api-version': '4' } }, false],
    ['any value of a header', { requestHeaders: { 'x-api-version': null, 'x-empty': '' } }, true],
    ['a header that is missing', { requestHeaders: { 'x-other': null } }, false],
  ])('matches by %s: %j → %s', (_, fields, matches) => {
    const service = TestBed.inject(RequestsToInterceptService);
    // `page` comes from `configuration`, so the router's URL plays no part in the match.
    service.addRequestToIntercept({ ...configuration, ...fields });

    expect(service.getRequestToIntercept(profile, HOME) !== null).toBe(matches);
  });

  it('lists equal configurations once and lets the last match win', () => {
    const service = TestBed.inject(RequestsToInterceptService);
    // `profile` has no header `a`, so this configuration is listed but cannot match.
    const versioned = { ...configuration, requestHeaders: { a: null, 'x-api-version': '2' } };
    const other = { ...configuration, requestHeaders: { 'x-api-version': '3' } };

    service.addRequestToIntercept(versioned);
    // The same headers in another order count as equal, so nothing is added.
    service.addRequestToIntercept({ ...versioned, requestHeaders: { 'x-api-version': '2', a: null } });
    service.addRequestToIntercept(configuration);
    service.addRequestToIntercept(other);
    // Registering again does not move an entry to the end: `other` stays last, and therefore still
    // wins.
    service.addRequestToIntercept(configuration);

    expect(service.requestsToIntercept).toEqual([versioned, configuration, other]);
    expect(service.getRequestToIntercept(profile, HOME)).toEqual(other);
  });
});
