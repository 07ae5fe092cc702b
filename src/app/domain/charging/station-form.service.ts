/*
 * Builds the address of a hosted form from a base address, the location and the customer number,
 * then opens it in the browser.
 */
import { Injectable, inject } from '@angular/core';

import { AuthService } from '@core/auth/auth.service';
import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { oneTap } from '@core/overlays/one-tap';

import type { ChargingLocation } from './charging-location';

type NamedLocation = Pick<ChargingLocation, 'code' | 'displayableLabel' | 'cpoName'>;

/** Opens the hosted forms about a charging location, filled in with what the app knows. */
@Injectable({ providedIn: 'root' })
export class StationFormService {
  private readonly authService = inject(AuthService);
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);

  open(form: string, location: NamedLocation, isBornePelmElectric: boolean): Promise<void> {
    return oneTap(async () => {
      // Nothing is put between the two parts, so the form address must already end where the first
      // field can follow.
      const url = form + fieldsOf(location, isBornePelmElectric, await this.authService.getRdqId());
      try {
        await this.browserService.open(url);
      } catch (error) {
        // A failed opening is logged and goes no further, so callers are not told.
        this.loggerService.error(new Error(`Unable to open Website URL (${url})`), { url, error });
      }
    });
  }
}

function fieldsOf(
  { code, displayableLabel, cpoName }: NamedLocation,
  isbornepelmelectric: boolean,
  customer: string | null,
): string {
  // The keys become the field names in the address, so renaming one changes what the form
  // receives.
  const fields = {
    idborne: code,
    nomborne: displayableLabel,
    nomcpo: cpoName,
    idrdq: customer ?? 'XXXXX',
    isbornepelmelectric,
  };
  // Undefined values become empty, and encoding keeps a label from breaking the address: 'Gare &
  // Port' is sent as Gare%20%26%20Port.
  return Object.entries(fields)
    .map(([name, value = '']) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}
