import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import { type AreaGetV2, fillArea } from './area';
import { AreaBffService } from './area-bff.service';
import { AreaDrawerComponent } from './area-drawer.component';

it('shows the area that was tapped last, keeps what comes of the others, and asks again for one that failed', async () => {
  const requests: Subject<AreaGetV2>[] = [];
  // `push` returns the new length, so the index less one is the subject just added.
  const getAreaByCode = () => requests[requests.push(new Subject()) - 1];
  TestBed.configureTestingModule({
    providers: [
      ...environment.providers,
      provideTranslateService(),
      { provide: APP_AUTH, useValue: {} },
      { provide: AreaBffService, useValue: { getAreaByCode } },
      { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(AreaDrawerComponent);
  fixture.componentRef.setInput('detailScreen', '');
  const tap = (guid?: string) => fixture.componentRef.setInput('guid', guid);
  const asked = (count: number) =>
    vi.waitFor(() => {
      TestBed.tick();
      expect(requests).toHaveLength(count);
    });
  const shows = (name: string) =>
    vi.waitFor(() => {
      TestBed.tick();
      expect(fixture.nativeElement.querySelector('app-area-detail-title h2')?.textContent).toBe(`Aire de ${name}`);
    });
  const area = (name: string) => fillArea({ name, isOpen: true } as AreaGetV2);

  tap('1');
  await asked(1);
  tap('2');
  await asked(2);
  // The second area answers first; the late answer for the first must not replace it on screen.
  requests[1].next(area('Taponas'));
  requests[0].next(area('Drôme'));
  await shows('Taponas');
  // No request follows this tap: the count after the next one is exactly 3.
  tap('1');
  await shows('Drôme');

  tap('3');
  await asked(3);
  requests[2].error(new Error('no network'));
  // Setting "3" twice in a row would change nothing, so the selection is cleared and the effects
  // run in between.
  tap(undefined);
  TestBed.tick();
  tap('3');
  await asked(4);
  requests[3].next(area('Saulce'));
  await shows('Saulce');
});
