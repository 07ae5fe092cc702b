/*
 * Taps the debug service on a fake clock and records what canDisplayBtn emits. The three injected
 * services are empty objects, since counting taps does not touch them.
 */
import { TestBed } from '@angular/core/testing';

import { OidcService } from '@core/auth/oidc.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { NavigationService } from '@domain/guidance/navigation.service';

import { DebugService } from './debug.service';

describe('DebugService', () => {
  const shown = vi.fn();
  let service: DebugService;
  const tap = (times: number) => Array.from({ length: times }, () => service.debugMenuClickSequence());

  beforeEach(() => {
    vi.useFakeTimers();
    shown.mockClear();
    TestBed.configureTestingModule({
      providers: [OidcService, GeolocationService, NavigationService].map((provide) => ({ provide, useValue: {} })),
    });
    service = TestBed.inject(DebugService);
    service.canDisplayBtn.subscribe(shown);
  });
  afterEach(() => vi.useRealTimers());

  it('shows the button at the seventh tap within four seconds, and not before', () => {
    // These six expire with their window, so the next six count from zero and the seventh after
    // them emits.
    tap(6);
    vi.advanceTimersByTime(4000);
    tap(6);
    expect(shown).not.toHaveBeenCalled();
    tap(1);
    expect(shown.mock.calls).toEqual([[true]]);
  });

  it('begins anew with one tap too many, which does not hide it', () => {
    // The eighth tap clears both count and timer and emits nothing.
    tap(8);
    expect(shown.mock.calls).toEqual([[true]]);
    // The new window opens with the six taps at 3900, so the tap at 4100 still falls inside it as
    // the seventh. Had the first window lived on, it would have ended at 4000 and wiped the six.
    vi.advanceTimersByTime(3900);
    tap(6);
    vi.advanceTimersByTime(200);
    tap(1);
    expect(shown).toHaveBeenCalledTimes(2);
  });
});
