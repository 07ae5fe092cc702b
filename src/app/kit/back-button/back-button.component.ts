/*
 * Leads a tap on the button and the phone's back button to the same `leavePage`. The constructor
 * announces the open page and hooks into the phone's button; an effect then registers the
 * destination that the inputs give. With `avoidNavigate` set, a tap only emits the event and the
 * phone's button is handed on through `goOn`.
 */
import { Component, DestroyRef, booleanAttribute, effect, inject, input, output, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BackButtonService } from '@core/device/back-button.service';
import { WAY_OUT_OF_PAGE, injectPageBackButton } from '@core/device/page-back-button';
import { IonIcon } from '@core/icons/ion-icon';
import { oneTap } from '@core/overlays/one-tap';
import { RoutingService } from '@core/routing/routing.service';

/** Goes to the destination that is registered for the page, or else one page back. The phone's back button does the same. */
@Component({
  selector: 'app-back-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button
      type="button"
      class="touch"
      [class.shadow]="buttonShadow()"
      [attr.aria-label]="'common.a11y.back' | translate"
      (click)="goBack()"
    >
      <ion-icon name="app-chevron-back" aria-hidden="true" />
    </button>
  `,
  styleUrl: './back-button.component.scss',
})
export class BackButtonComponent {
  private readonly backButtonService = inject(BackButtonService);
  private readonly router = inject(Router);

  readonly navigateTo = input<string>();
  readonly defaultHref = input<string>();
  readonly avoidNavigate = input(false, { transform: booleanAttribute });
  readonly buttonShadow = input(false, { transform: booleanAttribute });
  /**
   * Emits `true` for a tap, even with `avoidNavigate`; the handler for the phone's button skips
   * `goBack` and so emits nothing here.
   */
  readonly goBackEvent = output<boolean>();

  constructor() {
    this.backButtonService.registerOpenPage(inject(DestroyRef));
    injectPageBackButton((goOn) => (this.avoidNavigate() ? goOn() : this.leavePage()), WAY_OUT_OF_PAGE);
    // The previous URL is read before the inputs arrive: by then the navigation to this page has changed it.
    const { previousUrl } = inject(RoutingService);
    // Runs again when either destination changes; `avoidNavigate` is untracked, so a change of it
    // alone registers nothing. `navigateTo` wins, and `defaultHref` counts only without a previous
    // URL.
    effect(() => {
      const [navigateTo, defaultHref] = [this.navigateTo(), this.defaultHref()];
      if (!untracked(this.avoidNavigate)) {
        this.register(navigateTo || (previousUrl ? undefined : defaultHref));
      }
    });
  }

  goBack(): void {
    this.goBackEvent.emit(true);
    if (this.avoidNavigate()) {
      return;
    }
    void oneTap(() => this.leavePage());
  }

  private leavePage(): Promise<void> {
    return this.backButtonService.leavePage(this.defaultHref());
  }

  /**
   * An empty or missing destination leaves earlier registrations as they are.
   */
  private register(destinationUrl?: string): void {
    if (destinationUrl) {
      this.backButtonService.registerPageBackButtonNavigation({ pageUrl: this.router.url, destinationUrl });
    }
  }
}
