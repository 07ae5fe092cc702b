import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject, defer } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { type ChargingLocation, fillChargingLocation } from '@domain/charging/charging-location';
import { environment } from '@env/environment';
import { App } from '@plugins/app/app';
import { phone } from '@plugins/phone/phone';

import { StationDrawerComponent } from './station-drawer.component';
import { StationService } from './station.service';

it('tells at a later visit what is free by now, without taking the user out of what he reads', async () => {
  await App.getInfo(); // the phone answers from now on
  const answers: Subject<ChargingLocation>[] = [];
  const getLocation = () => defer(() => answers[answers.push(new Subject()) - 1]);
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: AuthService, useValue: { isAuthorized: async () => false, getAuthenticationStatus: () => NEVER } },
      { provide: StationService, useValue: { getLocation } },
      { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(StationDrawerComponent);
  const element = fixture.nativeElement as HTMLElement;
  const answer = async (comment: string) => {
    answers.at(-1)!.next(fillChargingLocation({ code: '7', accesibilityComment: comment }));
    answers.at(-1)!.complete();
    await vi.waitFor(() => {
      TestBed.tick();
      expect(element.querySelector('app-charging-location-detail')?.textContent).toContain(comment);
    });
  };
  const asked = (count: number) =>
    vi.waitFor(() => {
      TestBed.tick();
      expect(answers).toHaveLength(count);
    });
  const returnAfter = (minutes: number) => {
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
    phone.sendToBackground();
    phone.bringToForeground();
  };

  fixture.componentRef.setInput('code', '7');
  await asked(1);
  await answer('2 points');
  element.querySelectorAll<HTMLElement>('[role=tab]')[1].click();
  returnAfter(4);
  TestBed.tick();
  returnAfter(2);
  await asked(2);
  await answer('1 point');
  expect(element.querySelectorAll('[role=tab]')[1].ariaSelected).toBe('true');
  vi.restoreAllMocks();
});
