/*
 * Checks how photos are sent against a stubbed back end that fails once and then accepts. The same
 * service sends the same photos twice, so the two answers, false and then true, depend on the back
 * end alone.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { ProfileService } from '@domain/customer/profile.service';

import { LocationPhotosService } from './location-photos.service';

it('sends the bare photos in their order, and tells whether they were taken', async () => {
  const createLocationPhotos = vi.fn().mockReturnValueOnce(throwError(() => new Error('down')));
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService(),
      { provide: ChargingBffService, useValue: { createLocationPhotos } },
      { provide: LoggerService, useValue: { error() {} } },
      { provide: ProfileService, useValue: { getRdqId: async () => null } },
    ],
  });
  // The part up to the comma must be gone from what is sent: 'data:image/jpeg;base64,/9j/4AAQ'
  // becomes '/9j/4AAQ'.
  const photos = ['data:image/jpeg;base64,/9j/4AAQ', 'data:image/png;base64,iVBORw0='].map((dataUrl) => ({ dataUrl }));
  const send = () => TestBed.inject(LocationPhotosService).send('100020', photos, 'De nuit');

  expect(await send()).toBe(false);
  createLocationPhotos.mockReturnValueOnce(of(undefined));
  expect(await send()).toBe(true);
  // The stubbed profile answers null, which is sent as an empty rdqId.
  expect(createLocationPhotos).toHaveBeenCalledWith({
    base64Photos: ['/9j/4AAQ', 'iVBORw0='],
    comment: 'De nuit',
    rdqId: '',
    locationCode: '100020',
  });
});
