/*
 * Taps the review button again and again and counts whether a modal or a refusal follows. The
 * modal's open and the toast's error are mocks, and what open resolves to tells the component
 * whether a review was sent. The fixture is made anew before a test, while the two mocks are
 * shared.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { fillChargingLocation } from '@domain/charging/charging-location';
import { ProfileService } from '@domain/customer/profile.service';

import { PhotosAndReviewsComponent } from './photos-and-reviews.component';

describe('PhotosAndReviewsComponent', () => {
  const open = vi.fn();
  const error = vi.fn();
  let fixture: ComponentFixture<PhotosAndReviewsComponent>;

  /** Taps the review button, and answers how many modals were opened and how many refusals were shown. */
  async function review(): Promise<number[]> {
    // Forgets the calls but keeps the queued answers; a reset would also drop those that the test
    // lined up before its first tap.
    [open, error].forEach((mock) => mock.mockClear());
    // Lets inputs that were set since the last tap reach the view first.
    await fixture.whenStable();
    fixture.nativeElement.querySelector('.outline-button').click();
    await fixture.whenStable();
    return [open.mock.calls.length, error.mock.calls.length];
  }

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ChargingBffService, useValue: {} },
        { provide: LoggerService, useValue: {} },
        { provide: ModalService, useValue: { open } },
        { provide: ProfileService, useValue: {} },
        { provide: ToastMessageService, useValue: { error } },
        { provide: TrackingService, useValue: { sendCTAEvent() {} } },
      ],
    });
    fixture = TestBed.createComponent(PhotosAndReviewsComponent);
    fixture.componentRef.setInput('chargingLocation', fillChargingLocation({}));
    fixture.componentRef.setInput('isUserConnected', true);
  });

  it('takes one review of a customer for a place until it is moderated', async () => {
    // The first modal closes without a result, so a second tap may open another. That one answers
    // true, and the third tap is refused.
    open.mockResolvedValueOnce(undefined).mockResolvedValueOnce(true);
    expect([await review(), await review(), await review()]).toEqual([
      [1, 0],
      [1, 0],
      [0, 1],
    ]);
    // A new record discards the pending state left by the sent review. Its own pending review
    // belongs to 7204, while the customer number is still empty, so the modal opens.
    fixture.componentRef.setInput(
      'chargingLocation',
      fillChargingLocation({ locationReviewPendings: [{ rdqId: '7204' }] }),
    );
    expect(await review()).toEqual([1, 0]);
    // The same record refuses as soon as the customer's number matches.
    fixture.componentRef.setInput('userCustomerNumber', '7204');
    expect(await review()).toEqual([0, 1]);
  });
});
