/*
 * Tests who sees the offer, the advertisement, the entry to discover the pass and the pool rates.
 * `follow` sets up the service with fixed configuration flags, a sign-in state that can be
 * switched and a subject of profiles, and keeps the latest four answers in `flags.last`. The tests
 * switch the sign-in state, emit a profile and wait until the answers fit.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, combineLatest, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';
import { environment } from '@env/environment';

import type { Profile } from '../profile';
import { ProfileService } from '../profile.service';
import { PelmElectricService } from './pelm-electric.service';

describe('PelmElectricService', () => {
  const guest = { profile: null };
  const customer = (isPelmElecEligible: boolean | null, isEmspCustomer: boolean | null) => ({
    profile: { isPelmElecEligible, isEmspCustomer } as Profile,
  });

  function follow(isEnabled: boolean, isAdvertised: boolean) {
    const profiles = new BehaviorSubject<{ profile: Profile | null }>(guest);
    // `isAuthorized` reads the property at each call, so a test can sign the user in or out
    // without setting up the service again.
    const auth = { isSignedIn: false, isAuthorized: async () => auth.isSignedIn };
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: AuthService, useValue: auth },
        {
          provide: ConfigService,
          useValue: {
            getPelmElectricEnabled: () => of(isEnabled),
            getPelmElectricAdvertisingEnabled: () => of(isAdvertised),
          },
        },
        { provide: ProfileService, useValue: { getProfile: () => profiles } },
      ],
    });
    const service = TestBed.inject(PelmElectricService);
    // Stays an empty object until all four streams have answered, as `combineLatest` emits nothing
    // before that.
    const flags = { last: {} };
    combineLatest({
      offer: service.canDisplayOffer(),
      advertisement: service.canDisplayAdvertisement(),
      discover: service.canSeeDecouvrirPassEletric(),
      rates: service.canDisplayPoolRates(),
    }).subscribe((last) => (flags.last = last));
    return { auth, flags, profiles };
  }

  // A guest and a customer whose profile failed to load have the same `null` profile. Only the
  // sign-in state separates them, and the answers are opposite: four times true against four times
  // false. Whoever has the pass still sees the rates but no offer.
  it.each([
    // enabled, advertised, signed in, state; offer, advertisement, discover, rates
    ['a guest', true, true, false, guest, true, true, true, true],
    ['a guest, without advertising', true, false, false, guest, true, false, true, true],
    ['a guest, while it is not sold', false, true, false, guest, false, false, true, true],
    ['who may have it', true, true, true, customer(true, false), true, true, true, true],
    ['who may not', true, true, true, customer(false, null), false, false, false, false],
    ['who has it', true, true, true, customer(true, true), false, false, false, true],
    ['who has it and may have no other', true, true, true, customer(null, true), false, false, false, true],
    ['whose profile failed', true, true, true, guest, false, false, false, false],
  ])('knows what %s sees', async (_, isEnabled, isAdvertised, isSignedIn, state, ...expected) => {
    const { auth, flags, profiles } = follow(isEnabled, isAdvertised);
    // Set before the profile is emitted, so that whatever reacts to the emission already finds the
    // right state.
    auth.isSignedIn = isSignedIn;
    profiles.next(state);
    const [offer, advertisement, discover, rates] = expected;
    await vi.waitFor(() => expect(flags.last).toEqual({ offer, advertisement, discover, rates }));
  });

  it('follows who signs in and out', async () => {
    const { auth, flags, profiles } = follow(true, true);
    // Waits for the guest's answer first, so that the `false` further down is a change and not a
    // start value.
    await vi.waitFor(() => expect(flags.last).toMatchObject({ offer: true }));
    auth.isSignedIn = true;
    profiles.next(customer(false, false));
    await vi.waitFor(() => expect(flags.last).toMatchObject({ offer: false }));
    auth.isSignedIn = false;
    profiles.next(guest);
    await vi.waitFor(() => expect(flags.last).toMatchObject({ offer: true }));
  });
});
