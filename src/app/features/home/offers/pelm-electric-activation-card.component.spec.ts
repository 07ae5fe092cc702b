/*
 * Checks that the activation card shows its input field from the known plans alone and removes it
 * when the feature is switched off. The activation service is the real one; its collaborators are
 * replaced by stubs.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { EmspPlanStatus } from '@domain/customer/emsp-plan-status';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';

import { PelmElectricActivationCardComponent } from './pelm-electric-activation-card.component';

it('asks for the number of a pass that waits, also while the plans load anew', async () => {
  // One object serves as both the known and the selected plan, so the waiting pass belongs to the
  // selection, as the card demands.
  const plan = { type: PlanType.Emsp, emspPlanStatus: EmspPlanStatus.HasFirstPassToActivate };
  // A subject, not a fixed `of(true)`, since the test has to switch the value while the card is on
  // the page.
  const isEnabled = new BehaviorSubject(true);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AuthService, useValue: {} },
      { provide: ConfigService, useValue: { getPelmElectricEnabled: () => isEnabled } },
      { provide: CustomerV3ApiService, useValue: {} },
      { provide: LoadingService, useValue: {} },
      { provide: LoggerService, useValue: {} },
      {
        provide: PlanService,
        useValue: {
          // Stands for a load that does not end. If the card depended on `getPlans`, it would get
          // no value and the first expectation would fail.
          getPlans: () => NEVER,
          getKnownPlans: () => of({ plans: [plan], error: null }),
          getSelectedPlan: () => of({ plan, error: null }),
        },
      },
      { provide: TrackingService, useValue: { trackScreen: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(PelmElectricActivationCardComponent);
  // Counts the fields anew at each call, as the element's content changes between the
  // expectations.
  const fields = (): number => fixture.nativeElement.querySelectorAll('input').length;
  await fixture.whenStable();
  expect(fields()).toBe(1);
  // The same card has to react to the change; it is not created again.
  isEnabled.next(false);
  await fixture.whenStable();
  expect(fields()).toBe(0);
});
