/*
 * Runs once for areas and once for car parks, to check that a tapped placemark finds its details
 * by Id and not by position.
 */
import { TestBed } from '@angular/core/testing';

import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import type { AlternateRoute } from '@domain/travel/travel';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import { MkPlacemarkPoint } from '@map/library/mk-placemark-point';

import { startTravelTest, travelOf } from '../../../../testing/travels';
import { SelectedPlacemarkComponent } from './selected-placemark.component';

it.each([PlacemarkLayer.Areas, PlacemarkLayer.CarParks])(
  'finds what was tapped in any order of %s',
  (placemarkType) => {
    const template = '{{ area()?.guid }}{{ park()?.id }}';
    // The bare template spares the test the real cards and drawers. Only the lookup that fits the
    // placemark's type prints something, the other leaves an empty string.
    TestBed.overrideComponent(SelectedPlacemarkComponent, { set: { imports: [], template } });
    startTravelTest();
    const fixture = TestBed.createComponent(SelectedPlacemarkComponent);
    const featureCollection = { features: ['a', 'b'].map((Id) => ({ properties: { Id } })) };
    // The features run a, b and the view models b, a. Taking the position of feature a, which is
    // 0, would give b instead of the expected a.
    const route = {
      areas: { featureCollection, viewModel: [{ guid: 'b' }, { guid: 'a' }] },
      parkings: { featureCollection, viewModel: [{ id: 'b' }, { id: 'a' }] },
    };
    const travel = { ...travelOf(7), alternateRoutes: [route as unknown as AlternateRoute] };
    const placemark = new MkPlacemarkPoint(1, [4, 45], { Id: 'a', placemarkType, routeIndex: 0 });
    for (const [name, value] of Object.entries({ placemark, travel, service: TravelServiceTab.areas })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    expect((fixture.nativeElement as HTMLElement).textContent).toBe('a');
  },
);
