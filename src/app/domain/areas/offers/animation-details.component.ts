/*
 * Shows one animation of a service area and reports the view once, on init, under a path built
 * from the opener's `screenPath`, the animation's type and its title. The type also decides
 * `isAntiGaspi` and `isPromotion`, which are never true together. Two handlers lead further: one
 * opens an access plan in a second modal, the other hands a URL to the app launcher.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { StoryComponent } from '@kit/story/story.component';

import type { AreaAnimation } from '../area';
import { AreaAnimationKind } from '../area-animation-kind';
import type { AreaAnimationType } from '../area-animation-type';

/**
 * Only three kinds have a path segment of their own. The slash at the end separates it from the
 * title that follows.
 */
const SCREENS: Partial<Record<AreaAnimationType, string>> = {
  [AreaAnimationKind.menuFrimo.id]: 'menu-frimo/',
  [AreaAnimationKind.menuDuVardo.id]: 'menu-du-vardo/',
  [AreaAnimationKind.antiGaspi.id]: 'panier-anti-gaspi/',
};

/** A deal, a menu, an anti-waste basket or whatever else goes on at a service area. */
@Component({
  selector: 'app-animation-details',
  imports: [FormatDateTimePipe, IonIcon, StoryComponent, TranslatePipe],
  templateUrl: './animation-details.component.html',
  styleUrl: './animation-details.component.scss',
})
export class AnimationDetailsComponent implements OnInit {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly animation = input.required<AreaAnimation>();
  /** What analytics call the screen that opens the modal. */
  readonly screenPath = input('/carnet-voyage/personnaliser-voyage/');

  protected readonly isAntiGaspi = computed(() => this.animation().type === AreaAnimationKind.antiGaspi.id);
  /**
   * Defined by exclusion, so a type that this code does not know counts as a promotion too.
   */
  protected readonly isPromotion = computed(
    () => !this.isAntiGaspi() && this.animation().type !== AreaAnimationKind.nonCommercial.id,
  );

  ngOnInit(): void {
    const { type, title } = this.animation();
    // For a `menuFrimo` titled "Soupe", both "/aires/" and "/aires" give
    // "/aires/animation/menu-frimo/Soupe".
    this.trackingService.trackScreen(
      `${this.screenPath().replace(/\/$/, '')}/animation/${SCREENS[type] ?? ''}${title}`,
    );
  }

  protected async accessPlanImageClick(url: string): Promise<void> {
    // The plan component runs `JSON.parse` on `planUrl`, so a bare URL would make it throw.
    await this.modalService.open(
      async () => (await import('./animation-access-plan.component')).AnimationAccessPlanComponent,
      { planUrl: JSON.stringify(url) },
      { isTracked: true },
    );
  }

  protected async order(url: string): Promise<void> {
    await oneTap(() => this.appLauncherService.openUrl(url));
  }
}
