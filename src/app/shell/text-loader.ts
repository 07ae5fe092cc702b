/*
 * Fetches one JSON file per language for ngx-translate and turns a failed request into an empty
 * set of texts.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { type Observable, catchError, of } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';

/** Loads the app's texts in a language. It starts without them, too. */
@Injectable()
export class TextLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);
  private readonly loggerService = inject(LoggerService);

  getTranslation(language: string): Observable<TranslationObject> {
    // For `fr` this asks for `/assets/i18n/fr.json`; the code has to match the file's name
    // exactly.
    return this.http.get<TranslationObject>(`/assets/i18n/${language}.json`).pipe(
      catchError((error: unknown) => {
        this.loggerService.error(error);
        // The stream emits and completes as after a success, so a caller that waits for the texts
        // goes on instead of receiving the error.
        return of({});
      }),
    );
  }
}
