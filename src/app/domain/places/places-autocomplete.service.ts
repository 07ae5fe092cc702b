/*
 * Turns texts and positions into requests to the geocoding provider, and its features into
 * PlaceInfo objects and travel points. A typed text has to pass through filterSearchInput before
 * forwardGeocoding or findPlaces, which do not clean it themselves. getPlaceInfo first collects
 * the parts of a place from its context and from the feature, then lets formatPlaceSuggestion make
 * the label out of them. A setup for the interceptor service is registered when a request method
 * is called, not when its observable is subscribed.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { EMPTY, type Observable, map } from 'rxjs';

import { MAPBOX_TOKEN, MAPBOX_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import type { RequestSetup } from '@core/network/request-to-intercept';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import type { TravelWayPointViewModel } from '@domain/travel/travel';

import type { GeocodingAnswer, GeocodingFeature, Named } from './geocoding-answer';
import type { PlaceInfo, PlaceParts, PlaceSuggestion } from './place-info';

/** The longest text and the most words that the provider takes. */
const MAX_LENGTH = 256;
const MAX_WORDS = 20;

/** The kinds of place that `PlaceParts` has a member for. */
const PARTS = [
  'country',
  'region',
  'postcode',
  'district',
  'place',
  'locality',
  'neighborhood',
  'address',
  'poi',
] as const satisfies (keyof PlaceParts)[];

/** Finds places by their name and addresses by their position, through the map provider's geocoding. */
@Injectable({ providedIn: 'root' })
export class PlacesAutocompleteService {
  private readonly http = inject(HttpClient);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxToken = inject(MAPBOX_TOKEN);
  private readonly mapboxUrl = inject(MAPBOX_URL);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  /**
   * Built from mapboxUrl, so that field has to stay above this one.
   */
  private readonly usualRequest: RequestSetup = {
    url: this.mapboxUrl,
    openModalNetworkDisabled: true,
    openModalHttpError: true,
    openModalForEachRequest: true,
  };
  readonly franceCode = 'FR';
  readonly europeCountryCodes = [this.franceCode, 'ES', 'PT', 'AD', 'CH', 'IT', 'BE', 'DE', 'LU', 'NL', 'VA', 'SM'];

  forwardGeocoding(query: string, onlyFrance = false): Observable<GeocodingAnswer> {
    this.register(true);
    // An empty query sends no request: the observable completes without a value, so a subscriber
    // waiting for an answer gets none.
    if (!query) {
      this.loggerService.warn('Filtered input is empty in getPlaceAutocomplete()');
      return EMPTY;
    }
    // The encoding keeps a slash or a question mark inside the path segment; a text such as "Été /
    // l'A6?" would otherwise change the address.
    return this.get(encodeURIComponent(query), {
      limit: '10',
      access_token: this.mapboxToken,
      language: 'fr',
      country: onlyFrance ? this.franceCode : this.europeCountryCodes.join(),
      types: 'address,place,poi',
    });
  }

  findPlaces(query: string, onlyFrance = false): Observable<PlaceInfo[]> {
    return this.forwardGeocoding(query, onlyFrance).pipe(
      map(({ features }) => features.map((feature) => this.getPlaceInfo(feature))),
    );
  }

  /** What the user typed, in the form and size that the provider takes. */
  filterSearchInput(input: string): string {
    // The semicolons go after the trimming, so blanks beside them stay: "; Lyon" becomes " Lyon".
    const text = input.trim().replaceAll(';', '');
    if (text === ',') {
      return '';
    }
    // the first half of a character cut in two cannot be sent
    const start = text.slice(0, MAX_LENGTH).replace(/[\uD800-\uDBFF]$/, '');
    // Here \w matches ASCII letters, digits and the underscore, so an accent ends a word: Orléans
    // counts as two, Orl and ans. Both apostrophes belong to a word, which makes l’A6 one.
    const words = [...start.matchAll(/[\w'’]+/g)];
    // Undefined below 20 words, but read only when there are more than 20; the cut then falls at
    // the end of the 20th word.
    const last = words[MAX_WORDS - 1];
    return words.length > MAX_WORDS ? start.slice(0, last.index + last[0].length) : start;
  }

  /** Every place at a position, the most precise first. */
  getAddressFromPosition(
    longitude: number,
    latitude: number,
    requestToIntercept: boolean | RequestSetup = false,
  ): Observable<GeocodingAnswer> {
    this.register(requestToIntercept);
    return this.get(`${longitude},${latitude}`, { language: 'fr', access_token: this.mapboxToken });
  }

  getRegionFromPosition(
    longitude: number,
    latitude: number,
    requestToIntercept: boolean | RequestSetup = false,
  ): Observable<GeocodingAnswer> {
    this.register(requestToIntercept);
    return this.get(`${longitude},${latitude}`, {
      country: 'fr',
      limit: '1',
      types: 'region',
      language: 'fr',
      access_token: this.mapboxToken,
    });
  }

  getPlaceInfo(feature: GeocodingFeature, language = 'fr'): PlaceInfo {
    const { place_type: types = [], geometry, context = [], properties } = feature;
    const [longitude, latitude] = geometry.coordinates;
    const fullName = feature[`place_name_${language}`] ?? feature.place_name;
    // From "Aire de Beaune, A6, 21200 Beaune, France" the first line is "Aire de Beaune", and the
    // second keeps the last two parts, "21200 Beaune, France".
    const [line1, ...others] = fullName.split(',').map((part) => part.trim());
    const placeSuggestion = line1 ? { line1, line2: others.slice(-2).join(', ') } : { line1: '', line2: '' };

    const info: PlaceParts = {
      streetNumber: feature.address,
      streetName: feature.text,
      address: '',
      poi: '',
      neighborhood: '',
      postcode: '',
      city: '',
      place: '',
      district: '',
      region: '',
      locality: '',
      country: '',
      countryCode: '',
    };
    // Writes one named part into info, in the wanted language where the feature has it. A type
    // outside PARTS sets no part, and a place is also taken as the city.
    const take = (type: string, named: Named, countryCode?: string): void => {
      const text = named[`text_${language}`] ?? named.text;
      const part = PARTS.find((name) => name === type);
      if (part) {
        info[part] = text;
      }
      if (type === 'place') {
        info.city = text;
      }
      if (type === 'country' && countryCode) {
        info.countryCode = countryCode;
      }
    };
    // The context goes first, so that the feature's own texts win where both name the same part.
    // An id such as postcode.1 gives the type postcode.
    context.forEach((around) => take(around.id.split('.')[0], around, around.short_code));
    types.forEach((type) => take(type, feature, properties?.short_code));
    // streetName began as the plain text; for an address, the part just taken in the wanted
    // language replaces it.
    if (types.includes('address')) {
      info.streetName = info.address;
    }

    const place: PlaceInfo = {
      name: line1 && !feature.address ? `${line1}, ${placeSuggestion.line2}` : fullName,
      types,
      language,
      coordinates: { latitude, longitude },
      info,
      placeSuggestion,
    };
    // A type without a case in formatPlaceSuggestion, such as country, gets no label and keeps the
    // lines cut from the full name.
    const label = this.formatPlaceSuggestion(place);
    return label.line1 ? { ...place, placeSuggestion: label } : place;
  }

  /** Both lines, or two empty ones for a place that has no label of its own. */
  formatPlaceSuggestion({ types, info, placeSuggestion }: PlaceInfo): PlaceSuggestion {
    const { postcode, city, region, country, streetNumber, streetName } = info;
    let line1 = '';
    let locality = joined(' ', postcode, city);
    // The last type decides. Without types no case matches, and both lines come back empty.
    switch (types.at(-1)) {
      case 'address':
        line1 = joined(' ', streetNumber, streetName);
        break;
      case 'place':
        line1 = city;
        break;
      case 'poi':
        line1 = placeSuggestion.line1;
        // Without a city the region takes its place, as in "21200 Bourgogne".
        locality = joined(' ', postcode, city || region);
        break;
    }
    const line2 = joined(', ', locality, country);
    return line1 && line2 ? { line1, line2 } : { line1: '', line2: '' };
  }

  getTravelWayPointViewModelFromPlaceInfo(
    place: PlaceInfo | null | undefined,
    stage: number,
  ): TravelWayPointViewModel | null {
    if (!place) {
      return null;
    }
    const { address, city, country, streetName, streetNumber = '' } = place.info;
    return { name: place.name, address, city, country, ...place.coordinates, streetName, streetNumber, stage };
  }

  private get(path: string, params: Record<string, string>): Observable<GeocodingAnswer> {
    return this.http.get<GeocodingAnswer>(`${this.mapboxUrl}${path}.json`, { params });
  }

  /**
   * False registers nothing, true registers the usual setup, and an object is passed on as it is.
   */
  private register(requestToIntercept: boolean | RequestSetup): void {
    if (requestToIntercept) {
      this.requestsToInterceptService.addRequestToIntercept(
        requestToIntercept === true ? this.usualRequest : requestToIntercept,
      );
    }
  }
}

/**
 * Empty and undefined texts are left out together with their separator. The methods above can use
 * this constant because they run after the module has been evaluated.
 */
const joined = (separator: string, ...texts: (string | undefined)[]): string => texts.filter(Boolean).join(separator);
