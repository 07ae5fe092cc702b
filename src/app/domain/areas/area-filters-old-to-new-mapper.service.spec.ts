/*
 * Maps one area that mixes complete, incomplete and repeated entries, and checks which of them
 * reach the short record. `toMatchObject` leaves out fields that are not named here, but the
 * arrays must match in length and order.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { fillChargingLocation } from '@domain/charging/charging-location';
import { PaymentMode } from '@domain/charging/payment-mode';
import { environment } from '@env/environment';

import { type AreaAnimation, fillArea } from './area';
import { AreaAnimationType } from './area-animation-type';
import { AreaFiltersOldToNewMapperService } from './area-filters-old-to-new-mapper.service';

const animation = (type: AreaAnimationType): AreaAnimation => ({ type, title: '' });
/**
 * `_3` has no part in this test.
 */
const { _0: nonCommercial, _1: commercial, _2: menu, _4: antiWaste } = AreaAnimationType;

/**
 * Entries meant to be dropped are the service without a name, the price of 0, the undefined price
 * and `lastUpdate`, which is no fuel. Both charging locations carry the code P, and only the first
 * takes cards.
 */
const area = fillArea({
  guid: 'a',
  name: 'Taponas',
  isService: true,
  isOpen: true,
  isMorva: true,
  road: 'A6',
  services: [{ code: 'DOUCHES', name: 'Douches' }, { code: 'WIFI' } as never],
  prestations: [{ type: 'BOUTIQUE', brand: 'Presse', clickAndCollect: { brandName: '', imageUrl: '', step1: '' } }],
  fuel: { sP98: 1.899, gpLc: 1.05, gazole: 0, e10: undefined, lastUpdate: '2026-06-18' },
  animations: [animation(antiWaste), animation(commercial), animation(menu), animation(nonCommercial)],
  events: [{ title: '' }],
  chargingLocations: [
    { msps: [{ code: 'P', label: 'first', isPelmMsp: true }], paymentModes: [PaymentMode.CreditCard] },
    { msps: [{ code: 'P', label: 'second', isPelmMsp: true }] },
  ].map(fillChargingLocation),
});

it('makes the short record of an area from the whole one', () => {
  TestBed.configureTestingModule({ providers: [environment.providers, provideTranslateService()] });
  // The event comes before the animations. Of these, commercial and non-commercial both become
  // "Animation", which is kept once, at the place of the first. One location that takes cards is
  // enough for the whole area.
  expect(TestBed.inject(AreaFiltersOldToNewMapperService).mapAreaGetV2ToAreaPlacemark(area)).toMatchObject({
    fuel: ['SP98', 'GPLc'],
    animationAndEvent: ['Event', 'AntiGaspi', 'Animation', 'FrimoMenu'],
    prestations: [{ type: 'BOUTIQUE', brand: 'Presse', logoBrand: '', hasClickAndCollect: true }],
    services: [{ code: 'DOUCHES', name: 'Douches', logo: '' }],
    chargingMsps: [{ label: 'first' }],
    chargingHasCardPayment: true,
  });
});
