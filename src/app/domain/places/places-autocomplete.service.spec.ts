/*
 * Checks the service at both ends: the exact addresses it sends for, and the words it makes of the
 * features that come back. The provider's address and token are replaced by test values, so that
 * the expected addresses can be written out in full. The interceptor service is a mock whose calls
 * show which setups were registered. The tests of the wording feed hand-made features straight
 * into getPlaceInfo, without a request.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';

import { MAPBOX_TOKEN, MAPBOX_URL } from '@core/environment/environment.tokens';
import type { RequestSetup } from '@core/network/request-to-intercept';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { environment } from '@env/environment';

import type { GeocodingAnswer, GeocodingFeature } from './geocoding-answer';
import { PlacesAutocompleteService } from './places-autocomplete.service';

const PROVIDER = 'https://map.test/geocoding/v5/mapbox.places/';

describe('PlacesAutocompleteService', () => {
  const addRequestToIntercept = vi.fn();
  let places: PlacesAutocompleteService;

  beforeEach(() => {
    // The mock is created once for the group, so its calls from the test before have to go.
    addRequestToIntercept.mockClear();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: MAPBOX_URL, useValue: PROVIDER },
        { provide: MAPBOX_TOKEN, useValue: 'pk.a' },
        { provide: RequestsToInterceptService, useValue: { addRequestToIntercept } },
      ],
    });
    places = TestBed.inject(PlacesAutocompleteService);
  });

  const own = { url: 'own' } as RequestSetup;
  const usual = expect.objectContaining({ url: PROVIDER, openModalForEachRequest: true });

  // Each row gives the address after the provider's, the call that should send for it, and the
  // setups it should register: the usual one for a typed text, none by default for a position, or
  // the caller's own.
  it.each<[string, (service: PlacesAutocompleteService) => Observable<GeocodingAnswer>, unknown[]]>([
    [
      "%C3%89t%C3%A9%20%2F%20l'A6%3F.json?limit=10&access_token=pk.a&language=fr&country=FR&types=address,place,poi",
      (service) => service.forwardGeocoding("Été / l'A6?", true),
      [usual],
    ],
    [
      'Lyon.json?limit=10&access_token=pk.a&language=fr&country=FR,ES,PT,AD,CH,IT,BE,DE,LU,NL,VA,SM&types=address,place,poi',
      (service) => service.forwardGeocoding('Lyon'),
      [usual],
    ],
    ['4.839,47.json?language=fr&access_token=pk.a', (service) => service.getAddressFromPosition(4.839, 47), []],
    [
      '-1.5,47.2.json?country=fr&limit=1&types=region&language=fr&access_token=pk.a',
      (service) => service.getRegionFromPosition(-1.5, 47.2, own),
      [own],
    ],
  ])('asks the provider for %s', (address, ask, registered) => {
    const answer: GeocodingAnswer = { features: [] };
    const received = vi.fn();

    ask(places).subscribe(received);
    // expectOne fails when no request or more than one has this address, and the query parameters
    // count too, in their order.
    TestBed.inject(HttpTestingController).expectOne(`${PROVIDER}${address}`).flush(answer);

    expect(received).toHaveBeenCalledExactlyOnceWith(answer);
    expect(addRequestToIntercept.mock.calls.flat()).toEqual(registered);
  });

  // The word holds a typographic apostrophe, which must not split it in two.
  const words = (count: number, separator = ' ') => Array(count).fill('l’A6').join(separator);

  // With 19 words before it, Orléans brings the count to 21, because the accent splits it, and the
  // cut comes after Orl. After 255 letters the car emoji, two code units long, is cut in half at
  // 256 and its first half is dropped; after 254 it fits whole.
  it.each([
    [' ; ;', ' '],
    ['  , ', ''],
    [',,', ',,'],
    ['; Lyon', ' Lyon'],
    [words(20), words(20)],
    [`${words(21)} !`, words(20)],
    [`${words(19)} Orléans`, `${words(19)} Orl`],
    [`${'a'.repeat(255)}🚗`, 'a'.repeat(255)],
    [`${'a'.repeat(254)}🚗 b`, `${'a'.repeat(254)}🚗`],
  ])('cleans "%s"', (typed, cleaned) => expect(places.filterSearchInput(typed)).toBe(cleaned));

  // The region alone has a French text, which is to win over its plain one; the other parts fall
  // back on text.
  const around = [
    { id: 'postcode.1', text: '21200' },
    { id: 'place.2', text: 'Beaune' },
    { id: 'region.3', text: 'Burgundy', text_fr: 'Bourgogne' },
    { id: 'country.4', text: 'France', short_code: 'fr' },
  ];
  // The coordinates have the longitude first, so a mix-up of the two would show in the expected
  // latitude of 47.02.
  const feature = (type: string, text: string, placeName: string, more: Partial<GeocodingFeature> = {}) => ({
    place_type: [type],
    text,
    place_name: placeName,
    geometry: { type: 'Point' as const, coordinates: [4.84, 47.02] },
    context: around,
    ...more,
  });

  // The second row leaves the town out of the context, so the region stands in the second line.
  // The last row has a type without a label of its own, so its lines come from the full name.
  it.each([
    {
      found: feature('address', 'Rue Maufoux', '12 Rue Maufoux, 21200 Beaune, France', { address: '12' }),
      name: '12 Rue Maufoux, 21200 Beaune, France',
      lines: ['12 Rue Maufoux', '21200 Beaune, France'],
      info: { streetNumber: '12', streetName: 'Rue Maufoux', city: 'Beaune', countryCode: 'fr' },
    },
    {
      found: feature('poi', 'Rest area', 'x', {
        place_name_fr: 'Aire de Beaune, A6, 21200 Beaune, France',
        context: around.toSpliced(1, 1),
      }),
      name: 'Aire de Beaune, 21200 Beaune, France',
      lines: ['Aire de Beaune', '21200 Bourgogne, France'],
      info: { poi: 'Rest area', region: 'Bourgogne', city: '' },
    },
    {
      found: feature('place', 'Beaune', 'Beaune, France', { context: [around[3]] }),
      name: 'Beaune, France',
      lines: ['Beaune', 'Beaune, France'],
      info: { city: 'Beaune', place: 'Beaune' },
    },
    {
      found: feature('country', 'Monaco', 'Monaco', { context: undefined, properties: { short_code: 'mc' } }),
      name: 'Monaco, ',
      lines: ['Monaco', ''],
      info: { country: 'Monaco', countryCode: 'mc' },
    },
  ])('puts $found.place_type into words', ({ found, name, lines, info }) => {
    const place = places.getPlaceInfo(found);

    expect(place).toMatchObject({ name, info, coordinates: { latitude: 47.02, longitude: 4.84 } });
    expect([place.placeSuggestion.line1, place.placeSuggestion.line2]).toEqual(lines);
  });

  it('makes a travel point of a place', () => {
    const place = places.getPlaceInfo(feature('place', 'Beaune', 'Beaune, France'));

    // streetName stays the feature's text for a place that is no address, and the missing street
    // number becomes an empty text.
    expect(places.getTravelWayPointViewModelFromPlaceInfo(place, 2)).toEqual({
      name: 'Beaune, France',
      address: '',
      city: 'Beaune',
      country: 'France',
      latitude: 47.02,
      longitude: 4.84,
      streetName: 'Beaune',
      streetNumber: '',
      stage: 2,
    });
    expect(places.getTravelWayPointViewModelFromPlaceInfo(undefined, 1)).toBeNull();
  });
});
