import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { LoadingService } from './loading.service';

it('covers the screen until the work ends, also in a failure', async () => {
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ animated: false })] });
  const isCovered = () => !!document.querySelector('ion-loading');
  const work = async () => {
    expect(isCovered()).toBe(true);
    throw new Error('No network');
  };
  await expect(TestBed.inject(LoadingService).cover(work)).rejects.toThrow('No network');
  expect(isCovered()).toBe(false);
});
