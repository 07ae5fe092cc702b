/*
 * Checks the mail that the service hands to the launcher by taking the `mailto:` URL apart again,
 * so the expectations can be written as plain text. The stubs read variables that the tests share,
 * and read them when they are called. A test can therefore sign the customer out between two mails
 * and still use the same service instance.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { environment } from '@env/environment';

import { BatchPluginService } from '../batch-plugin.service';
import type { Profile } from '../profile';
import { ProfileService } from '../profile.service';
import { MailFeedbackService } from './mail-feedback.service';

describe('MailFeedbackService', () => {
  // The part of the body that both tests expect. It stops right before the installation id, which
  // each expectation adds, and starts with a line break because the first line is empty when there
  // is no text.
  const phone =
    "\nVersion du matériel utilisé :\n- Pomme\n- P12\n- 18.1\n\nVersion de l'app : 22.12.1\nInstallation Id : ";
  let isAuthorized: boolean;
  let installationId: string | null;
  let opened: string[];

  async function write(subject: string, text?: string): Promise<{ subject?: string; body?: string }> {
    // Emptied for each mail, or the length check below would count the earlier one too.
    opened = [];
    await TestBed.inject(MailFeedbackService).openAppMail(subject, text);
    // `openAppMail` logs failures instead of throwing them, so a mail that was not opened shows up
    // here, as a timeout.
    await vi.waitFor(() => expect(opened).toHaveLength(1));
    // `searchParams` decodes the values. A bare `&` or `#` in the subject would cut it short here
    // and fail the test.
    return Object.fromEntries(new URL(opened[0]).searchParams);
  }

  beforeEach(() => {
    isAuthorized = true;
    installationId = 'a-1';
    const profile = { customerNumber: '7204' } as Profile;
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: AppLauncherService, useValue: { openUrl: async (url: string) => opened.push(url) } },
        { provide: AuthService, useValue: { isAuthorized: async () => isAuthorized } },
        { provide: BatchPluginService, useValue: { getInstallationId: async () => installationId } },
        {
          provide: DeviceService,
          useValue: { appVersion: '22.12.1', deviceInfo: { manufacturer: 'Pomme', model: 'P12', osVersion: '18.1' } },
        },
        { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        {
          provide: ProfileService,
          useValue: { getProfile: () => of({ profile, error: null }), getFullName: () => 'Camille Morel' },
        },
      ],
    });
  });

  it('says who writes and from which phone, and forgets the customer who signed out', async () => {
    expect(await write('')).toEqual({ subject: '', body: `${phone}a-1\n\nClient :\n- Camille Morel\n- 7204\n` });
    isAuthorized = false;
    installationId = null;
    // This is the second mail of the same instance, so a name or number left over from the first
    // would appear here. A missing installation id is written out as the word "null".
    expect(await write('')).toEqual({ subject: '', body: `${phone}null` });
  });

  it('keeps subject and text whole', async () => {
    isAuthorized = false;
    expect(await write('Aire & #1', 'Fermée ?')).toEqual({
      subject: 'Aire & #1',
      body: `Fermée ?\n\n---\n${phone}a-1`,
    });
  });
});
