import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, Subject, defer, filter, firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { FilesService } from '@core/device/files.service';
import { LoggerService } from '@core/logging/logger.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { LoadingService } from '@core/overlays/loading.service';
import { oneTap } from '@core/overlays/one-tap';
import { ToastMessageService } from '@core/utils/toast-message.service';

import type { PdfDocument } from './invoice';

const PDF = 'application/pdf';

/** Invoices and receipts: each is downloaded once, and from then on opened from the phone, also without a network. */
@Injectable({ providedIn: 'root' })
export class BillingDocumentsService {
  private readonly authService = inject(AuthService);
  private readonly filesService = inject(FilesService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  /**
   * Emits true once the document is shown, and nothing when the phone cannot open a stored document, or when the customer
   * has signed out.
   */
  open(name: string, url: string, request: () => Observable<PdfDocument>): Observable<boolean> {
    const show = async (): Promise<boolean> => {
      const isStored = await this.filesService.fileExist(name).catch(() => false);
      return isStored
        ? this.orTell(this.filesService.openFile(name, PDF)).catch(() => false)
        : this.loadingService.cover(() => this.download(name, url, request));
    };
    return defer(() => oneTap(show)).pipe(filter((isShown) => isShown));
  }

  private async download(name: string, url: string, request: () => Observable<PdfDocument>): Promise<boolean> {
    this.requestsToInterceptService.addRequestToIntercept({
      url,
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      openModalForEachRequest: true,
    });
    const document = defer(request).pipe(untilSignedOut(this.authService));
    const answer = await firstValueFrom(document, { defaultValue: null }).catch((error: unknown) => {
      this.loggerService.error(error);
      throw error;
    });
    if (!answer) {
      return false;
    }
    const shown = new Subject<boolean>();
    void this.filesService.handleGetPdfSuccess(name, answer, shown, null, PDF);
    return this.orTell(firstValueFrom(shown));
  }

  private async orTell(shown: Promise<boolean>): Promise<boolean> {
    try {
      return await shown;
    } catch (error) {
      void this.toastMessageService.error(this.translateService.instant('components.invoice.not-opened'));
      throw error;
    }
  }
}
