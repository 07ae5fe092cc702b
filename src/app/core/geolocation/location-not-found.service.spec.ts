import { TestBed } from '@angular/core/testing';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { ModalService } from '@core/overlays/modal.service';

import { LocationNotFoundService } from './location-not-found.service';

it('tells once that no position came in time, and nothing of other errors', async () => {
  const modal = { present: async () => {}, onDidDismiss: async () => ({}) };
  const create = vi.fn(async () => modal);
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalService, useValue: { create } },
      { provide: AppInsightsService, useValue: { startTrackModal: vi.fn(), stopTrackModal: vi.fn() } },
    ],
  });
  const service = TestBed.inject(LocationNotFoundService);
  for (const error of [{ code: 1 }, { code: 2 }, {}, undefined]) {
    await service.openModal('/screen', error);
  }
  expect(create).not.toHaveBeenCalled();
  await service.openModal('/screen', { code: 3 });
  await service.openModal('/screen', { code: 3 });
  expect(create).toHaveBeenCalledOnce();
});
