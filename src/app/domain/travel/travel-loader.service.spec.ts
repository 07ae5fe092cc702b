/*
 * Runs the loader service together with Ionic's modals and counts the loader elements in the
 * document, so that the service's own flag is compared with what is on the screen. The cases cover
 * opening twice at once, a dismissal from outside the service, closing during opening, and the
 * retry button.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { AppInsightsService } from '@core/logging/app-insights.service';

import { TravelLoaderAction } from './travel-loader-action';
import { TravelLoaderStatus } from './travel-loader-status';
import { TravelLoaderService } from './travel-loader.service';

describe('TravelLoaderService', () => {
  let service: TravelLoaderService;

  const loaders = () => document.querySelectorAll('app-travel-loader').length;

  beforeEach(() => {
    // Ionic attaches its overlays to this element. Replacing the body also drops what an earlier
    // test has left in it.
    document.body.innerHTML = '<ion-app></ion-app>';
    TestBed.configureTestingModule({
      providers: [provideIonicAngular({ animated: false }), { provide: AppInsightsService, useValue: {} }],
    });
    service = TestBed.inject(TravelLoaderService);
  });

  it('shows one loader at a time, and again after the back button has closed it', async () => {
    // Both calls start before either resolves, so the second has to find the loader that the first
    // is still opening.
    await Promise.all([service.openTravelLoaderModal(), service.openTravelLoaderModal()]);
    expect(loaders()).toBe(1);
    // This goes past the service, which learns of it from the modal's answer a little later; hence
    // the wait below.
    await document.querySelector('ion-modal')!.dismiss(undefined, 'backdrop');
    await vi.waitFor(() => expect([service.isTravelLoaderModalOpen(), loaders()]).toEqual([false, 0]));

    await service.openTravelLoaderModal();
    expect(loaders()).toBe(1);
  });

  it('goes away also when it is closed while it still opens', async () => {
    const opening = service.openTravelLoaderModal();
    await service.closeTravelLoaderModal();
    await opening;
    expect([service.isTravelLoaderModalOpen(), loaders()]).toEqual([false, 0]);
  });

  it.each([
    [TravelLoaderAction.Create, 'Je réessaie'],
    [TravelLoaderAction.Read, 'Je rafraîchis'],
  ])('asks for what failed: %s', async (action, label) => {
    const requested: TravelLoaderAction[] = [];
    // Listening comes before the click, because requests are not replayed to late subscribers.
    service.listenToModalAction(action).subscribe((request) => requested.push(request));
    service.updateAction(action);
    await service.openTravelLoaderModal();
    service.updateStatus(TravelLoaderStatus.Error);
    // Renders the new status, so that the button is there to be found.
    TestBed.tick();
    const button = document.querySelector<HTMLElement>('button.button')!;
    button.click();
    expect([button.textContent?.trim(), requested]).toEqual([label, [action]]);
  });
});
