/*
 * Clicks the version label at given moments on a fake clock, then checks whether the version or
 * the installation id is shown.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';

import { BatchPluginService } from './batch-plugin.service';
import { VersionLabelComponent } from './version-label.component';

// Moments count in milliseconds from the first tap, against a window of 2500. In the fourth row
// that window has ended by 2600, so the taps at 2600 and 2700 form a new pair. Four quick taps
// switch twice and end on the version.
it.each([
  ['one tap', [0], '22.12.1'],
  ['two quick taps', [0, 2400], 'Install a-1'],
  ['two taps far apart', [0, 2600], '22.12.1'],
  ['a tap, a pause and two quick ones', [0, 2600, 2700], 'Install a-1'],
  ['four quick taps', [0, 100, 200, 300], '22.12.1'],
])('shows after %s at %j: %s', async (_, moments, text) => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: BatchPluginService, useValue: { getInstallationId: async () => 'a-1' } },
      { provide: DeviceService, useValue: { appVersion: '22.12.1' } },
      { provide: LoggerService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(VersionLabelComponent);
  const label = fixture.nativeElement as HTMLElement;
  moments.forEach((moment, index) => {
    // The clock takes steps, not moments: from 2600 to 2700 it advances by 100.
    vi.advanceTimersByTime(moment - (moments[index - 1] ?? 0));
    label.click();
  });
  await fixture.whenStable();
  expect(label.textContent).toContain(text);
  vi.useRealTimers();
});
