/*
 * Checks with a stubbed modal that no error but a late position opens the modal, and that one
 * service instance opens it a single time.
 */
import { TestBed } from '@angular/core/testing';

import { ModalService } from '@core/overlays/modal.service';

import { LocationNotFoundService } from './location-not-found.service';

it('tells once that no position came in time, and nothing of other errors', async () => {
  const show = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: ModalService, useValue: { show } }],
  });
  const service = TestBed.inject(LocationNotFoundService);
  // None of these may use up the single showing, or the calls with code 3 below would find it
  // spent.
  for (const error of [{ code: 1 }, { code: 2 }, {}, undefined]) {
    await service.openModal('/screen', error);
  }
  expect(show).not.toHaveBeenCalled();
  await service.openModal('/screen', { code: 3 });
  await service.openModal('/screen', { code: 3 });
  expect(show).toHaveBeenCalledOnce();
});
