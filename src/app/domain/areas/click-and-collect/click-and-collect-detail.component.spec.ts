/*
 * Renders the detail of a brand that takes orders ahead, with the real French texts, and checks
 * where its button leads. Two mocks tell the ways out apart: `launch` stands for opening a store
 * link, `browse` for opening a web site. `create` builds the page anew for a platform and a set of
 * links, and the tests then click or read the resulting DOM.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';

import texts from '../../../../assets/i18n/fr.json';
import { AreaService } from '../area.service';
import { ClickAndCollectDetailComponent } from './click-and-collect-detail.component';

const launch = vi.fn();
const browse = vi.fn();
const sendCTAEvent = vi.fn();

async function create(platform: string, links = {}) {
  // The mocks are shared by the whole file, so calls of the previous case must be wiped.
  [launch, browse, sendCTAEvent].forEach((mock) => mock.mockReset());
  // The reset also removes the answer, and the component calls `catch` on it, so it must be a
  // promise again.
  launch.mockResolvedValue(true);
  const device = new DeviceService();
  device.deviceInfo = { platform: platform as 'web' };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AppLauncherService, useValue: { openUrl: launch } },
      { provide: AreaService, useValue: { openUrl: browse } },
      { provide: DeviceService, useValue: device },
      { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
      { provide: LoggerService, useValue: { error: vi.fn() } },
      { provide: TrackingService, useValue: { trackScreen: vi.fn(), sendCTAEvent } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(ClickAndCollectDetailComponent);
  const clickAndCollect = { brandName: 'Pain <i>& Cie</i>', imageUrl: '', step1: '', ...links };
  fixture.componentRef.setInput('prestationWithClickAndCollect', { type: '', brand: 'PAIN', clickAndCollect });
  fixture.componentRef.setInput('areaName', 'Taponas');
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

const [appStoreUrl, googlePlayStoreUrl, webSiteUrl] = ['https://ios.test', 'https://android.test', 'https://web.test'];
// A store link counts only on its own platform: iOS with just a Google Play link falls back to the
// web site, and Android with just an App Store link opens nothing, though the tap is still
// tracked.
it.each([
  ['ios', { appStoreUrl, googlePlayStoreUrl, webSiteUrl }, [appStoreUrl], []],
  ['android', { appStoreUrl, googlePlayStoreUrl, webSiteUrl }, [googlePlayStoreUrl], []],
  ['web', { appStoreUrl, googlePlayStoreUrl, webSiteUrl }, [], [webSiteUrl]],
  ['ios', { googlePlayStoreUrl, webSiteUrl }, [], [webSiteUrl]],
  ['android', { appStoreUrl }, [], []],
])('leads on %s from %o to an order', async (platform, links, launched, browsed) => {
  const page = await create(platform, links);
  page.querySelector<HTMLElement>('.button')!.click();
  // The event is sent after the opening has been awaited, so once it is seen both mocks hold their
  // final calls.
  await vi.waitFor(() =>
    expect(sendCTAEvent).toHaveBeenCalledWith('/click-collect/PAIN-Taponas', 'click-collect-PAIN-Taponas-commander'),
  );
  expect([launch.mock.calls.flat(), browse.mock.calls.flat()]).toEqual([launched, browsed]);
});

it('shows the name of a brand as it is, whatever stands in it', async () => {
  const page = await create('web');
  // Unescaped, the name would turn into an `i` element and the text would read 'Pain & Cie'.
  expect(page.querySelector('strong')!.textContent).toBe('Pain <i>& Cie</i>');
});
