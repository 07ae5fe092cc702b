/*
 * Feeds one area at a time to the offers slider, so that it can be seen with and without
 * `fullPage`. A click on a name sets `code`, which is the request of the `area` resource, and the
 * section is rendered once that resource has a value. The slider answers through `slidesDisplay`,
 * whose last value picks the status text.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { AreaBffService } from '@domain/areas/area-bff.service';
import { AreaOffersSliderComponent } from '@domain/areas/offers/area-offers-slider.component';

/** Shows what areas offer, in their sheet and on a page of their own. */
@Component({
  selector: 'app-area-offers-trial',
  imports: [AreaOffersSliderComponent, IonContent],
  template: `
    <ion-content>
      <div>
        @for (area of areas; track area.code) {
          <button type="button" class="filter-button" (click)="code.set(area.code)">{{ area.name }}</button>
        }
        <button type="button" class="filter-button" [attr.aria-pressed]="isPage()" (click)="isPage.set(!isPage())">
          Pleine page
        </button>
      </div>
      @if (area.hasValue()) {
        <section>
          <h3>{{ area.value().name }}</h3>
          <app-area-offers-slider
            screenPath="/en-route"
            [area]="area.value()"
            [fullPage]="isPage()"
            (slidesDisplay)="hasSlides.set($event)"
          />
          <p class="soft" role="status">{{ hasSlides() ? 'Des offres' : 'Aucune offre' }}</p>
        </section>
      }
    </ion-content>
  `,
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    div,
    section {
      padding: 16px var(--pelm-side);
    }
    section {
      background: #fff;
    }
    h3,
    app-area-offers-slider:not(:empty) {
      margin-bottom: 12px;
    }
  `,
})
export default class AreaOffersPage {
  private readonly areaBffService = inject(AreaBffService);

  protected readonly areas = [
    { code: 'area-39', name: 'Taponas' },
    { code: 'area-38', name: 'Dracé' },
    { code: 'area-40', name: 'Patural' },
  ];
  protected readonly code = signal('area-39');
  protected readonly isPage = signal(false);
  protected readonly hasSlides = signal(false);
  /**
   * A change of `code` starts a new load and drops the one still running, so a slow answer for the
   * former area can't replace the later one. Until the new answer arrives there is no value, and
   * the section leaves the page with its slider.
   */
  protected readonly area = rxResource({
    params: this.code,
    stream: ({ params }) => this.areaBffService.getAreaByCode(params),
  });
}
