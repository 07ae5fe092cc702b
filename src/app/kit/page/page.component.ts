import { Component, booleanAttribute, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { followPage } from '@core/device/page-moments';
import { TrackingService } from '@core/tracking/tracking.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';

/**
 * The frame of a page: its title, its back button and its name in the statistics. It is the page's outermost element.
 * `--page-background` sets its background.
 */
@Component({
  selector: 'app-page',
  imports: [BackButtonComponent, IonContent],
  template: `
    <ion-content [class.fixed]="isFixed()" [scrollY]="!isFixed()">
      <div class="page-header">
        <app-back-button buttonShadow [defaultHref]="backUrl()" />
        @if (heading(); as heading) {
          <h1>{{ heading }}</h1>
        }
      </div>
      <ng-content />
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-content {
      --background: var(--page-background, var(--ion-background-color));
    }

    .fixed::part(scroll) {
      display: flex;
      flex-direction: column;
    }
  `,
})
export class PageComponent {
  private readonly trackingService = inject(TrackingService);

  readonly heading = input<string>();
  /** Where the back button leads when there is no page to go back to. */
  readonly backUrl = input<string>();
  /** The page's name in the statistics, which hear of each visit. */
  readonly screen = input<string>();
  /** For a page that scrolls its own list: with `flex: 1` the list fills the page. */
  readonly isFixed = input(false, { transform: booleanAttribute });

  private readonly backButton = viewChild.required(BackButtonComponent);

  constructor() {
    followPage({
      ionViewWillEnter: () => {
        const screen = this.screen();
        if (screen) {
          this.trackingService.trackScreen(screen);
        }
      },
    });
  }

  goBack(): void {
    this.backButton().goBack();
  }
}
