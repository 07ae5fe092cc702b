/*
 * Sends one answer of the back end through CarParksService and checks the layers and the lookup of
 * parks that come out. The HTTP layer is a test double, so the address and the order of the
 * requested layers are checked too.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { BFF_BASE_URL } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';

import { type CarParks, CarParksService } from './car-parks.service';

/**
 * Makes one point for each id; without ids the collection is empty. Ids are `unknown` so that
 * numbers and strings can be mixed.
 */
const pointsWithIds = (...ids: unknown[]) => ({
  type: 'FeatureCollection',
  features: ids.map((id) => ({ type: 'Feature', id, geometry: { type: 'Point', coordinates: [4, 45] } })),
});

it('joins each park with its point on the map', () => {
  TestBed.configureTestingModule({
    providers: [environment.providers, provideTranslateService(), provideHttpClient(), provideHttpClientTesting()],
  });
  let received: CarParks | undefined;
  TestBed.inject(CarParksService)
    .getCarParksWithinBoundingBox()
    .subscribe(({ data }) => (received = data));

  // Two distinct objects, so that `toBe` below can prove which record was joined.
  const [toll, shared] = [{ name: 'Gare' }, { name: 'Marché' }];
  TestBed.inject(HttpTestingController)
    .expectOne(
      `${TestBed.inject(BFF_BASE_URL)}/placemark/35.407938/-11.42587/56.947234/15.828614/geojson` +
        '?layers=CarParks&layers=CarPoolingParks&layers=MultimodalParks',
    )
    .flush({
      carParks: { viewModel: [toll, shared], featureCollection: pointsWithIds(70, 'x-1') },
      carPoolingParks: { featureCollection: pointsWithIds(1) },
      multimodalParks: { viewModel: [], featureCollection: pointsWithIds() },
    });

  // The carpooling answer has points but no `viewModel`, so its layer is left out. The multimodal
  // one has an empty list, which still gives a layer.
  expect(received?.mapData.map(({ id }) => id)).toEqual(['CarParks', 'MultimodalParks']);
  // The numeric id 70 stays, while `x-1`, at index 1, is replaced by the number 2. Local ids count
  // from 1 whatever the point's own id is.
  expect(received?.mapData[0].data?.features).toMatchObject([
    { id: 70, properties: { localId: 'car-park-1', carParkType: 'CarParks' } },
    { id: 2, properties: { localId: 'car-park-2', carParkType: 'CarParks' } },
  ]);
  // The same object must come back, not a copy, under the local id its point carries.
  expect(received?.carParksAroundMe.get('car-park-2')).toBe(shared);
});
