import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { LoadingService } from './loading.service';

it('covers the screen until the work ends, also in a failure', async () => {
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ animated: false }), provideTranslateService()] });
  const isCovered = () => !!document.querySelector('ion-loading[aria-label="common.a11y.loading"]');
  const keepsBack = () => {
    const register = vi.fn();
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    return register.mock.calls.length > 0;
  };
  const work = async () => {
    expect([isCovered(), keepsBack()]).toEqual([true, true]);
    throw new Error('No network');
  };
  const covered = TestBed.inject(LoadingService).cover(work);
  expect([isCovered(), keepsBack()]).toEqual([false, true]);
  await expect(covered).rejects.toThrow('No network');
  expect([isCovered(), keepsBack()]).toEqual([false, false]);
});
