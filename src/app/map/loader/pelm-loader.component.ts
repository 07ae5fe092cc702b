/*
 * Covers a map while it loads or after it has failed, and uncovers it once both are over. An
 * effect turns the two inputs into one call of setLoaderVisibility, which also hides the tabs for
 * a full-size cover and resets them when the cover is to go. A pending timer and the hidesTabs
 * flag carry state between calls, and destruction cleans up both.
 */
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { take } from 'rxjs';

import { TabsService } from '@core/routing/tabs.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

const ROADS = '/assets/images/pelm-map-loader-roads.svg';
const ANIMATED_LOGO = '/assets/images/travel/pelm-map-loader-animated-y.svg';

/** Covers a map, or a page around one, while its data loads and when that has failed. */
@Component({
  selector: 'app-pelm-loader',
  imports: [SecondaryButtonComponent, TranslatePipe],
  templateUrl: './pelm-loader.component.html',
  styleUrl: './pelm-loader.component.scss',
  host: { '[class.small]': 'small()', '[hidden]': '!shown()' },
})
export class PelmLoaderComponent {
  private readonly navController = inject(NavController);
  private readonly tabsService = inject(TabsService);

  readonly loading = input(true);
  readonly errorHasOccurred = input(false, { transform: booleanAttribute });
  /** Shows pulsing roads in place of the animated logo. */
  readonly hideYLogoAnimation = input(false, { transform: booleanAttribute });
  readonly loadingMessage = input('Chargement de la carte ...');
  /** For a map in a card. */
  readonly small = input(false, { transform: booleanAttribute });
  readonly forceKeepTabbar = input(false, { transform: booleanAttribute });
  readonly refresh = output();

  /** Milliseconds: less would be a flash. */
  private readonly minDisplayDuration = 1500;
  private showingDate = Date.now();
  /**
   * The pending hide, if there is one. Each visibility call cancels it first, so that an older
   * timer can't uncover a map that has begun to load again.
   */
  private hiding?: ReturnType<typeof setTimeout>;
  /**
   * True from when this loader hides the tabs until they are reset, so that destruction resets
   * them only if that is still due.
   */
  private hidesTabs = false;
  protected readonly shown = signal(true);
  protected readonly showsRoads = computed(() => this.errorHasOccurred() || this.hideYLogoAnimation());
  protected readonly illustration = computed(() => `url(${this.showsRoads() ? ROADS : ANIMATED_LOGO})`);

  constructor() {
    effect(() => {
      const [loading, failed] = [this.loading(), this.errorHasOccurred()];
      // Without untracked, small() and forceKeepTabbar(), which are read inside, would rerun the
      // effect and restart the minimum time.
      untracked(() => this.setLoaderVisibility(loading || failed));
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.hiding);
      if (this.hidesTabs) {
        this.resetTabsVisibility();
      }
    });
  }

  onRefresh(): void {
    this.refresh.emit();
  }

  onCancel(): void {
    this.setLoaderVisibility(false);
    this.navController.back();
  }

  setLoaderVisibility(visible: boolean): void {
    clearTimeout(this.hiding);
    if (visible) {
      if (!this.small() && !this.forceKeepTabbar()) {
        this.hidesTabs = true;
        this.tabsService.setTabsVisibility(false);
      }
      this.showingDate = Date.now();
      this.shown.set(true);
      return;
    }
    // The tabs are reset without waiting for the cover, which may stay for the rest of its minimum
    // time.
    this.resetTabsVisibility();
    // Shown at 10,000 ms and told to hide at 10,600, the cover stays for another 900 ms; told at
    // 12,000, the result is -500 and it goes at once.
    const remaining = this.showingDate + this.minDisplayDuration - Date.now();
    if (remaining > 0) {
      this.hiding = setTimeout(() => this.shown.set(false), remaining);
    } else {
      this.shown.set(false);
    }
  }

  /** Shows or hides the tabs as the current page wants it. */
  resetTabsVisibility(): void {
    this.hidesTabs = false;
    this.tabsService
      .getRoutingDataHideTabs()
      .pipe(take(1))
      .subscribe((hideTabs) => this.tabsService.setTabsVisibility(!hideTabs));
  }
}
