import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { StationSummaryComponent } from '@domain/charging/station-summary.component';
import type { BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { ChargingLocationFavoritesIconsplashComponent } from './charging-location-favorites-iconsplash.component';

/** What a charging location is called, whose it is and how drivers like it, over its drawer. */
@Component({
  selector: 'app-charging-location-title',
  imports: [
    ChargingLocationFavoritesIconsplashComponent,
    IonIcon,
    SkeletonBlockComponent,
    StationSummaryComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-location-title.component.html',
  styleUrl: './charging-location-title.component.scss',
  host: { '[class]': 'drawerPosition()' },
})
export class ChargingLocationTitleComponent {
  protected readonly chargingLocationService = inject(ChargingLocationService);

  readonly chargingLocation = input<ChargingLocation>();
  readonly isLoading = input(true);
  readonly drawerPosition = input<BottomDrawerPosition>('closed');
  /** Whether the customer has the charging pass: only then there are favourites, on pages that keep them. */
  readonly isUserElectric = input(false);
  readonly isChargingLocationFavoritesAvailable = input(false);
  readonly chargingLocationFavorites = input<readonly number[]>([]);

  readonly addToFavoriteChargingLocation = output();
  readonly deleteToFavoriteChargingLocation = output();

  private readonly code = computed(() => this.chargingLocation()?.code);
  /** The page's list has numbers, so it never tells of a code that begins with a zero. */
  private readonly isListed = computed(() =>
    this.chargingLocationFavorites().some((favorite) => String(favorite) === this.code()),
  );
  /** Changes at once with a tap, and again when the list tells otherwise or another charging location comes. */
  protected readonly isFavorite = linkedSignal(() => !!this.code() && this.isListed());
  protected readonly wasAddNow = linkedSignal({ source: this.chargingLocation, computation: () => false });

  protected toggleFavorite(): void {
    const isAdded = !this.isFavorite();
    this.isFavorite.set(isAdded);
    this.wasAddNow.set(isAdded);
    (isAdded ? this.addToFavoriteChargingLocation : this.deleteToFavoriteChargingLocation).emit();
  }
}
