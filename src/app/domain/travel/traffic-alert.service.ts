import { Injectable, inject } from '@angular/core';
import {
  type MonoTypeOperatorFunction,
  type Observable,
  Subject,
  defer,
  last,
  map,
  of,
  repeat,
  switchMap,
  takeWhile,
  tap,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { LoggerService } from '@core/logging/logger.service';
import { unlessDone, unlessGone } from '@core/utils/unless-done';
import { AlertingEligibility } from '@domain/traffic/alerting-eligibility';
import { TrafficAlertApiBffService } from '@domain/traffic/traffic-alert-api-bff.service';

import { EligibleToAlerting } from './eligible-to-alerting';
import { SavedTravelsService } from './saved-travels.service';
import { TrafficAlert } from './traffic-alert';

/** Right after a travel was created its eligibility may not be known yet. */
const ELIGIBILITY_CHECKS = { count: 10, delay: 500 };

/** What the app makes of the back end's words for eligibility. Any other word means that it is not known. */
const ELIGIBILITIES = new Map([
  [AlertingEligibility.Eligible, EligibleToAlerting.Yes],
  [AlertingEligibility.NotEligibleZone, EligibleToAlerting.No],
  [AlertingEligibility.NotEligibleWhitelist, EligibleToAlerting.Hidden],
]);

/** The traffic alerts of the saved travels, and what happens to them. */
@Injectable({ providedIn: 'root' })
export class TrafficAlertService {
  private readonly authService = inject(AuthService);
  private readonly loggerService = inject(LoggerService);
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly trafficAlertApiBffService = inject(TrafficAlertApiBffService);

  readonly trafficAlertCreated = new Subject<TrafficAlert>();
  /** This subject and those below emit the alert's identifier. */
  readonly trafficAlertDeleted = new Subject<number>();
  readonly trafficAlertEnabled = new Subject<number>();
  readonly trafficAlertDisabled = new Subject<number>();

  /** Null for a travel without an alert. */
  getAlertByTravelId(travelId: number): Observable<TrafficAlert | null> {
    return this.trafficAlertApiBffService.getAlertByTravelId(travelId).pipe(
      map((alert) => alert && TrafficAlert.fromInterface(alert)),
      this.logged(),
    );
  }

  createAlert(alert: TrafficAlert): Observable<TrafficAlert> {
    return this.change(
      this.trafficAlertApiBffService.postAlert(alert).pipe(map((data) => TrafficAlert.fromInterface(data))),
      // An earlier request may have made an alert, and only its answer was lost: that alert is changed instead.
      unlessDone(() =>
        this.getAlertByTravelId(alert.travelId).pipe(
          switchMap((there) =>
            there ? this.putAlert(alert.with({ alertId: there.alertId, ruleId: there.ruleId })) : of(null),
          ),
        ),
      ),
      (created) => this.trafficAlertCreated.next(created),
    );
  }

  updateAlert(alert: TrafficAlert, enabledChanged: boolean): Observable<TrafficAlert> {
    return this.change(
      this.putAlert(alert),
      unlessDone(() =>
        this.getAlertByTravelId(alert.travelId).pipe(map((there) => there?.choices === alert.choices && there)),
      ),
      ({ alertId, isEnabled }) => {
        if (enabledChanged) {
          (isEnabled ? this.trafficAlertEnabled : this.trafficAlertDisabled).next(alertId!);
        }
      },
    );
  }

  /** When no answer comes, this operation and the two below look for the alert at its travel. */
  deleteAlert(alertId: number, travelId: number): Observable<true> {
    return this.change(
      this.trafficAlertApiBffService.deleteAlert(alertId),
      unlessGone(() => this.getAlertByTravelId(travelId).pipe(map((there) => there?.alertId !== alertId))),
      () => this.trafficAlertDeleted.next(alertId),
    ).pipe(map(() => true));
  }

  enableAlert(alertId: number, travelId: number): Observable<true> {
    return this.switch(alertId, travelId, true);
  }

  disableAlert(alertId: number, travelId: number): Observable<true> {
    return this.switch(alertId, travelId, false);
  }

  isTravelEligibleToAlerting(travelId: number): Observable<EligibleToAlerting> {
    return this.trafficAlertApiBffService.getTravelEligibleToAlertingDetails(travelId).pipe(
      map((eligibility) => this.toEligibleToAlertingFromEligibilityEnum(eligibility)),
      this.logged(),
    );
  }

  /** Asks again for a while if the back end does not know yet. Guests have no alerts. */
  checkTravelEligibilityToTrafficAlert(travelId: number): Observable<AlertingEligibility> {
    return defer(() => this.authService.isAuthorized()).pipe(
      this.logged('GetAuthenticationStatus: Failed to check authentication status'),
      switchMap((isAuthorized) =>
        isAuthorized
          ? this.isTravelEligibleToAlerting(travelId).pipe(
              this.logged('EligibleToAlerting: Failed to check eligibility'),
              map((eligible) => this.toEligibilityEnum(eligible)),
            )
          : of(AlertingEligibility.NotEligibleWhitelist),
      ),
      repeat(ELIGIBILITY_CHECKS),
      takeWhile((eligibility) => eligibility === AlertingEligibility.Unknown, true),
      last(),
    );
  }

  toEligibleToAlertingFromEligibilityEnum(eligibility: AlertingEligibility): EligibleToAlerting {
    return ELIGIBILITIES.get(eligibility) ?? EligibleToAlerting.Unknown;
  }

  toEligibilityEnum(eligible: EligibleToAlerting): AlertingEligibility {
    return [...ELIGIBILITIES].find(([, made]) => made === eligible)?.[0] ?? AlertingEligibility.Unknown;
  }

  private switch(alertId: number, travelId: number, isEnabled: boolean): Observable<true> {
    const [request, news] = isEnabled
      ? [this.trafficAlertApiBffService.putEnableAlert(alertId), this.trafficAlertEnabled]
      : [this.trafficAlertApiBffService.putDisableAlert(alertId), this.trafficAlertDisabled];
    return this.change(
      request,
      unlessDone(() => this.getAlertByTravelId(travelId).pipe(map((there) => there?.isEnabled === isEnabled))),
      () => news.next(alertId),
    ).pipe(map(() => true));
  }

  private putAlert(alert: TrafficAlert): Observable<TrafficAlert> {
    return this.trafficAlertApiBffService.putUpdateAlert(alert).pipe(map((data) => TrafficAlert.fromInterface(data)));
  }

  /** Has the list of the saved travels read anew, so that listeners who hear of a change find it there, too. */
  private change<T>(
    request: Observable<T>,
    unlessMade: MonoTypeOperatorFunction<T>,
    announce: (answer: T) => void,
  ): Observable<T> {
    return request.pipe(
      this.logged(),
      unlessMade,
      tap((answer) => {
        this.savedTravelsService.invalidateTravelPreviewsCache();
        announce(answer);
      }),
    );
  }

  private logged<T>(...details: string[]): MonoTypeOperatorFunction<T> {
    return tap({ error: (error: unknown) => this.loggerService.error(error, ...details) });
  }
}
