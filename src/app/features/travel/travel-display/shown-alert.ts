import { Injectable, computed, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { type Observable, catchError, map, of, startWith, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import type { TrafficAlert } from '@domain/travel/traffic-alert';
import { TrafficAlertPopupState } from '@domain/travel/traffic-alert-popup-state';
import { TrafficAlertService } from '@domain/travel/traffic-alert.service';

interface KnownAlert {
  eligibility: EligibleToAlerting;
  /** Whether the eligibility is only assumed, as it could not be read. */
  isAssumed?: boolean;
  alert?: TrafficAlert | null;
}

/** The traffic alert of the travel on the page, and what has just happened to it. */
@Injectable()
export class ShownAlert {
  private readonly trackingService = inject(TrackingService);
  private readonly trafficAlertService = inject(TrafficAlertService);

  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  private readonly reads = signal({});
  /** A guest who signs in on the way from the travel finds his alert when he comes back. */
  private readonly authenticationStatus = toSignal(inject(AuthService).getAuthenticationStatus());
  private readonly known = rxResource({
    params: () => [this.reads(), this.authenticationStatus()],
    stream: () => this.read(),
  });
  readonly eligibility = computed(() => this.known.value()?.eligibility);
  /** Undefined until the alert is read, and when the travel cannot have one; null while it has none. */
  readonly alert = computed(() => this.known.value()?.alert);
  readonly change = signal<TrafficAlertPopupState | null>(null);

  constructor() {
    const { trafficAlertCreated, trafficAlertDeleted, trafficAlertEnabled, trafficAlertDisabled } =
      this.trafficAlertService;
    const follow = <T>(changes: Observable<T>, react: (change: T) => void): void =>
      void changes.pipe(takeUntilDestroyed()).subscribe(react);
    follow(trafficAlertCreated, (alert) => {
      if (alert.travelId === this.travelId) {
        this.tell(TrafficAlertPopupState.Created, alert);
      }
    });
    follow(trafficAlertDeleted, (alertId) => {
      if (alertId === this.alert()?.alertId) {
        this.tell(TrafficAlertPopupState.Removed, null);
      }
    });
    follow(trafficAlertEnabled, (alertId) => this.switch(alertId, true));
    follow(trafficAlertDisabled, (alertId) => this.switch(alertId, false));
  }

  reload(): void {
    this.change.set(null);
    this.reads.set({});
  }

  /** Asks again if it could not be found out whether the travel has an alert. */
  askIfUnknown(): void {
    const known = this.known.value();
    if (known?.isAssumed || known?.eligibility === EligibleToAlerting.Unknown) {
      this.reload();
    }
  }

  /** Answers first whether the travel may have an alert, and then the alert itself. */
  private read(): Observable<KnownAlert> {
    return this.trafficAlertService.checkTravelEligibilityToTrafficAlert(this.travelId).pipe(
      map((eligibility) => this.trafficAlertService.toEligibleToAlertingFromEligibilityEnum(eligibility)),
      switchMap((eligibility) => (eligibility === EligibleToAlerting.Yes ? this.readAlert() : of({ eligibility }))),
      catchError(() => of({ eligibility: EligibleToAlerting.Hidden, isAssumed: true })),
    );
  }

  private readAlert(): Observable<KnownAlert> {
    return this.trafficAlertService.getAlertByTravelId(this.travelId).pipe(
      map((alert) => ({ eligibility: EligibleToAlerting.Yes, alert })),
      startWith({ eligibility: EligibleToAlerting.Yes }),
      catchError(() => of({ eligibility: EligibleToAlerting.Unknown })),
    );
  }

  private switch(alertId: number, isEnabled: boolean): void {
    const alert = this.alert();
    if (alert?.alertId === alertId) {
      const cta = `alerte-${alert.isRecurring ? 'recurrente' : 'unique'}-${isEnabled ? 'activee' : 'desactivee'}`;
      this.trackingService.sendCTAEvent('/carnet-voyage/', cta);
      this.tell(isEnabled ? TrafficAlertPopupState.On : TrafficAlertPopupState.Off, alert.with({ isEnabled }));
    }
  }

  private tell(change: TrafficAlertPopupState, alert: TrafficAlert | null): void {
    this.known.set({ eligibility: EligibleToAlerting.Yes, alert });
    this.change.set(change);
  }
}
