/*
 * Shows the two ends of a travel and lets the user choose between another app and this one for
 * guidance. The modal's result carries the choice: launchPelmNavigation closes it with true, while
 * the close button and a choice of another app close it without a value. Unlike a component that
 * starts guidance itself, this one fetches no route and opens no page. It checks that a position
 * is available and leaves the rest to whoever reads the result.
 */
import { Component, type OnInit, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { ConfigService } from '@core/config/config.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import type { TravelWayPointViewModel } from '@domain/travel/travel';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { type StepConfig, waypointsStepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ExternalNavigationService } from './external-navigation.service';
import { NavigationService } from './navigation.service';

/**
 * The destination comes last, so no line or space leads on to a further step. The overrides must
 * follow the spread, or the shared values would replace them.
 */
const DESTINATION_MARKER: StepConfig = {
  ...waypointsStepConfig,
  verticalLineStep: false,
  stepContentPaddingBottom: '0',
};

/** The ways to be guided along a travel. Answers true, with the screen covered, when this app is to guide. */
@Component({
  selector: 'app-confirm-travel-navigation',
  imports: [CloseButtonComponent, SecondaryButtonComponent, StepComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'components.confirm-travel-navigation.header' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    @for (point of [origin(), destination()]; track $index) {
      @let town = [point.city, point.country].filter(isText).join(', ');
      <app-step [stepConfig]="$first ? originMarker : destinationMarker">
        <b>{{ point.address || town }}</b>
        @if (point.address) {
          <p class="soft">{{ town }}</p>
        }
      </app-step>
    }
    <button type="button" class="button" (click)="launchExternalNavigation()">
      {{ 'components.confirm-travel-navigation.cta' | translate }}
    </button>
    @if (pelmNavigationChoiceEnabled()) {
      <app-secondary-button
        [text]="'components.confirm-travel-navigation.secondary-cta' | translate"
        (clicked)="launchPelmNavigation()"
      />
    }
  `,
  host: { class: 'pop-in' },
})
export class ConfirmTravelNavigationComponent implements OnInit {
  private readonly externalNavigationService = inject(ExternalNavigationService);
  private readonly navigationService = inject(NavigationService);
  private readonly trackingService = inject(TrackingService);

  readonly origin = input.required<TravelWayPointViewModel>();
  readonly destination = input.required<TravelWayPointViewModel>();
  readonly screenName = input('');

  readonly modalRef = injectModalRef<boolean>();
  /**
   * Undefined until the configuration gives its first value, which keeps the button for this app
   * hidden until then.
   */
  protected readonly pelmNavigationChoiceEnabled = toSignal(inject(ConfigService).getPelmNavigationChoiceEnabled());
  protected readonly originMarker = waypointsStepConfig;
  protected readonly destinationMarker = DESTINATION_MARKER;
  /**
   * Serves as a filter in the template, which cannot reach the global Boolean. It drops a missing
   * city or country before the join: 'Lyon' without a country stays 'Lyon' and gets no trailing
   * comma.
   */
  protected readonly isText = Boolean;

  ngOnInit(): void {
    this.trackingService.trackScreen(this.screenName());
  }

  protected async launchExternalNavigation(): Promise<void> {
    // Travel points spell their coordinates out, while the service expects lat and lng.
    const { latitude: lat, longitude: lng } = this.destination();
    const name = 'ConfirmTravelNavigationComponent';
    // A false answer, as on Android or after a cancel, leaves the modal open for another choice.
    if (await this.externalNavigationService.launchExternalNavigation({ lat, lng }, this.screenName(), name)) {
      await this.modalRef.close();
    }
  }

  protected async launchPelmNavigation(): Promise<void> {
    // The cover goes up before the position is checked and stays up after a successful close, for
    // the reader of the result to remove.
    await this.navigationService.presentLoading();
    // A link may lead the user elsewhere meanwhile, and close the question.
    if (!(await this.navigationService.checkLocation()) || !(await this.modalRef.close(true))) {
      // Reached without a position, or when the modal could no longer be closed with true. Nobody
      // receives the true then, so the cover has to go here.
      await this.navigationService.dismissLoading();
      return;
    }
    // Sent after the close has succeeded, so a refused position does not count as a start.
    this.trackingService.sendCTAEvent(this.screenName(), 'debut-navigation-option-gps-pelm');
  }
}
