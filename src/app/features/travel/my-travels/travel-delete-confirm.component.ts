/*
 * Asks for confirmation, deletes the given travels and closes with true only if the deletion
 * succeeded. Whether there is exactly one id decides the texts, the tracking names and the service
 * call alike, so the three always agree. Errors are logged and turned into false, which means the
 * caller receives a plain answer and the user a message in either case.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Observable, catchError, firstValueFrom, map, of } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { SavedTravelsService } from '@domain/travel/saved-travels.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

const SCREEN_NAME = '/en-route/mes-trajets/travel-delete-confirmation/';

/** Asks before it deletes travels, and closes with whether they were deleted. */
@Component({
  selector: 'app-travel-delete-confirm',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ texts() + '.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close(false)" />
    </header>
    <p>{{ texts() + '.text' | translate }}</p>
    <button type="button" class="button" (click)="confirmDelete()">{{ texts() + '.cta' | translate }}</button>
    <app-secondary-button text="Annuler" (clicked)="modalRef.close(false)" />
  `,
  host: { class: 'pop-in' },
})
export class TravelDeleteConfirmComponent implements OnInit {
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  /**
   * Cancelling and the close button give false, the same answer as a failed deletion, so the
   * caller can treat both as nothing deleted.
   */
  readonly modalRef = injectModalRef<boolean>();
  readonly travelIds = input.required<number[]>();

  /**
   * Any other number of ids, not just more than one, takes the wording and the call for several
   * travels.
   */
  private readonly isSingle = computed(() => this.travelIds().length === 1);
  private readonly ctaEvent = computed(() => (this.isSingle() ? 'supprimer-voyage' : 'supprimer-voyages-tous'));
  protected readonly texts = computed(
    () => `pages.my-travels.${this.isSingle() ? 'delete-travel-modal' : 'delete-all-travels-modal'}`,
  );

  /**
   * The inputs are not yet set in the constructor, and reading a required one there would throw;
   * the event name depends on `travelIds`.
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(SCREEN_NAME);
    this.trackingService.sendCTAEvent(SCREEN_NAME, this.ctaEvent());
    void this.toastMessageService.dismissTopToast();
  }

  /** The screen stays covered until the modal is closed: nothing is deleted twice. */
  protected async confirmDelete(): Promise<void> {
    // Sent before the outcome is known, so it counts confirmations rather than deletions. For one
    // travel the name becomes 'supprimer-voyage-oui'.
    this.trackingService.sendCTAEvent(SCREEN_NAME, `${this.ctaEvent()}-oui`);
    await this.loadingService.cover(async () => {
      // A failed request arrives here as false instead of an exception, so the lines below run in
      // both cases.
      const isDeleted = await firstValueFrom(this.deleteTravels());
      const message = this.translateService.instant(
        `${this.texts()}.${isDeleted ? 'server-success-message' : 'server-error-message'}`,
      ) as string;
      // The message is not waited for, so the modal closes without delay while the toast is shown.
      void (isDeleted ? this.toastMessageService.success(message) : this.toastMessageService.error(message));
      // Awaited so that the covered task lasts until the modal has gone. Without the wait, the
      // cover could lift while the button can still be pressed.
      await this.modalRef.close(isDeleted);
    });
  }

  /**
   * Builds the request but does not send it by subscribing; the caller does that. The id list is
   * read once, so the call and the log entry refer to the same travels.
   */
  private deleteTravels(): Observable<boolean> {
    const travelIds = this.travelIds();
    const deletion = this.isSingle()
      ? this.savedTravelsService.deleteTravelById(travelIds[0])
      : this.savedTravelsService.deleteTravelsByIds(travelIds);
    // The service's own result is dropped: any emitted value means success.
    return deletion.pipe(
      map(() => true),
      catchError((error: unknown) => {
        // The cause is kept only in this log, since the caller learns no more than false.
        this.loggerService.error('Failed to delete travels', { travelIds, error });
        return of(false);
      }),
    );
  }
}
