/*
 * Checks the comparison of versions, then takes the service through several starts of the app
 * within one test. Each start rebuilds the testing module, while the stored preferences carry over
 * and tell one start from the next. The modal is a fake whose promise stays pending until the test
 * calls close, which stands for the user closing the tips.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';
import { DeviceService } from '@core/device/device.service';
import { ModalService } from '@core/overlays/modal.service';
import { StorageService } from '@core/storage/storage.service';
import { GcuService } from '@domain/terms/gcu.service';
import { environment } from '@env/environment';
import { Preferences } from '@plugins/preferences/preferences';

import { compareVersions } from './compare-versions';
import { HighlightsTabsService } from './highlights-tabs.service';

@Component({ template: '' })
class AnyPage {}

// Parts compare as numbers, so 22.9.1 comes before 22.12.0 although "9" sorts after "1" as text.
// The suffix in "0-local" is dropped by parseInt, and a missing third part makes the answer false.
it.each([
  ['22.12.1', '22.12.1', true],
  ['22.9.1', '22.12.0', true],
  ['22.13.0', '22.12.1', false],
  ['21.99.99', '22.0.0', true],
  ['22.10.0-local', '22.10.0', true],
  ['22.12', '22.12.1', false],
])('compares %s with %s: %s', (a, b, expected) => expect(compareVersions(a, b)).toBe(expected));

describe('HighlightsTabsService', () => {
  let accepted: boolean;
  let open: ReturnType<typeof vi.fn>;
  let close: () => void;

  // Loaded ahead, so that the service's own import of it does not delay the opening of the modal.
  beforeAll(() => import('@kit/animations/modal.animation'));

  /** A start of the app that has come to its first page. */
  async function start(): Promise<void> {
    TestBed.resetTestingModule();
    const { promise: closed, resolve } = Promise.withResolvers<void>();
    close = resolve;
    // A new mock for each start, so its count of calls begins at zero.
    open = vi.fn(() => closed);
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideRouter([{ path: '**', component: AnyPage }]),
        { provide: AuthService, useValue: { isAuthorizedOrSkippedLogin: async () => true } },
        { provide: GcuService, useValue: { hasAcceptedGcu: async () => accepted } },
        { provide: ModalService, useValue: { open } },
      ],
    });
    // Has to precede init, which reads the version as its first step.
    TestBed.inject(DeviceService).appVersion = '22.12.1';
    await TestBed.inject(HighlightsTabsService).init();
    await navigate('/first');
  }
  async function navigate(url: string): Promise<void> {
    await TestBed.inject(Router).navigateByUrl(url);
    // Lets the promise callbacks that follow a navigation run before the test looks at the result.
    await new Promise((resolve) => setTimeout(resolve));
  }

  it('shows the tips from the second start on, until they have been closed', async () => {
    await Preferences.clear();
    accepted = true;
    await start();
    // The first start only stores 22.12.1 as the first version.
    expect(open).not.toHaveBeenCalled();

    accepted = false;
    await start();
    expect(open).not.toHaveBeenCalled();
    accepted = true;
    // The terms are now accepted and two navigations follow, yet the tips may open only once.
    await navigate('/second');
    await navigate('/third');
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());

    // The tips of the previous start were never closed, so nothing was stored and they open again.
    await start();
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());
    close();
    await vi.waitFor(async () => expect(await TestBed.inject(StorageService).get('HIGHLIGHTS_TABS_SHOWN')).toBe(true));

    await start();
    expect(open).not.toHaveBeenCalled();
  });
});
