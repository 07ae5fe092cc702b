import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  contentChild,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { followPage } from '@core/device/page-moments';
import { hasTollAccount } from '@domain/customer/has-toll-account';
import { LoginDrawerComponent } from '@domain/customer/login-drawer.component';
import { ProfileService } from '@domain/customer/profile.service';
import type { BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { FirstLookDirective } from '@kit/bottom-drawer/first-look.directive';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapboxMapConfigService } from '@map/shared-map/mapbox-map-config.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

import { LastPendingTransactionsBottomDrawerService } from './last-pending-transactions-bottom-drawer.service';
import { LastTransactionComponent, type TransactionKind } from '@domain/billing/last-transaction.component';

/**
 * The frame of a tab with a map. All such tabs share the map, and have a lower drawer in which guests sign in and
 * customers see their last transaction. The frame is the page's outermost element: whatever else the page puts into it
 * lies over the map. The map's own buttons stay above the drawers.
 */
@Component({
  selector: 'app-map-tab',
  imports: [
    BottomDrawerComponent,
    FirstLookDirective,
    IonContent,
    LastTransactionComponent,
    LoginDrawerComponent,
    PelmLoaderComponent,
  ],
  template: `
    <ion-content #content [scrollY]="false">
      <ng-content select="app-reusable-mapbox-map-around-me" />
      <app-pelm-loader hideYLogoAnimation forceKeepTabbar [class.gone]="mapFirstRendered()" />
    </ion-content>
    <ng-content />
    @if (hasDrawer()) {
      <!-- The drawer is loaded later, so that the tab bar does not wait for it. -->
      @defer (on idle(300ms)) {
        <app-bottom-drawer
          #drawer
          [hidden]="hideDrawer()"
          [inert]="coveredByPage() > 0"
          [ionContent]="content"
          [options]="drawerOptions"
          (newPosition)="settle(fade, $event)"
          (snappedBack)="settle(fade, $event)"
          (dragging)="follow(drawer, fade)"
        >
          <div class="inside">
            @if (!isCustomer()) {
              <app-login-drawer appFirstLook [isElecTab]="isElecTab()" [trackScreenName]="trackScreenName()" />
            } @else if (hasTransactions()) {
              <!-- Only customers need this part, so the start of the app does not wait for it. -->
              @defer (on immediate) {
                <app-last-transaction
                  [kind]="transactionKind()"
                  [drawerPosition]="drawer.position()"
                  (unfolded)="drawer.toTop()"
                >
                  <ng-content select="[slot=now]" />
                </app-last-transaction>
              }
            }
            <ng-content select="[slot=drawer]" />
          </div>
        </app-bottom-drawer>
        <div #fade class="fade" [hidden]="hideDrawer() || !isCustomer()"></div>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The loader of the map stays below what lies over the map. */
    ion-content {
      isolation: isolate;
    }

    .inside {
      display: flex;
      flex-direction: column;
      min-height: var(--drawer-height);
    }

    .fade {
      position: absolute;
      inset: auto 0 0;
      z-index: 11;
      height: 35px;
      background: linear-gradient(transparent, #fff);
      pointer-events: none;
    }
  `,
  host: { '[style.--pelm-map-bottom.px]': 'coveredHeight() + buttonGap' },
})
export class MapTabComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** The kind of transaction whose last one customers see. */
  readonly transactionKind = input.required<TransactionKind>();
  /** Whether the page puts something into the drawer that is worth a drawer of its own. */
  readonly hasMore = input(false);
  /** Hides the drawer for a while. It returns in the same position. */
  readonly hideDrawer = input(false);
  readonly trackScreenName = input('');
  /** How much of the lower edge the page's own drawers and buttons cover, in pixels. */
  readonly coveredByPage = input(0);

  /** Between the drawer and the map's buttons, in pixels. */
  protected readonly buttonGap = 16;
  protected readonly drawerOptions = lowerDrawerOptions();
  protected readonly mapFirstRendered = toSignal(inject(MapboxMapConfigService).mapFirstRendered);
  protected readonly fading = inject(LastPendingTransactionsBottomDrawerService);
  protected readonly isElecTab = computed(() => this.transactionKind() === 'charge');
  protected readonly hasTransactions = computed(() => {
    const profile = this.profile() ?? null;
    return this.isElecTab() ? !!profile?.isEmspCustomer : hasTollAccount(profile);
  });
  /** On the charging tab, a signed-in customer without a charging pass is not asked to sign in. */
  protected readonly isCustomer = computed(
    () => this.hasTransactions() || (this.isElecTab() && !!this.profile()?.customerNumber),
  );
  protected readonly hasDrawer = computed(
    () => this.profile() !== undefined && (!this.isCustomer() || this.hasTransactions() || this.hasMore()),
  );
  protected readonly coveredHeight = computed(() => {
    const lower = this.hideDrawer() ? undefined : this.drawer();
    return Math.max(this.coveredByPage(), lower?.coveredHeight() ?? 0);
  });
  /** Looked for by its name: a mention of its class would load it with the tab. */
  private readonly drawer = viewChild<BottomDrawerComponent>('drawer');
  private readonly map = contentChild.required(ReusableMapboxMapAroundMeComponent);
  private readonly profile = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => profile)),
  );

  constructor() {
    followPage({
      ionViewWillEnter: () => this.map().onPageDidEnter(),
      ionViewDidLeave: () => this.map().onPageDidLeave(),
    });
  }

  raiseDrawer(): void {
    this.drawer()?.toMiddle();
  }

  /** Lowers the drawer to make room for what the page shows. */
  lowerDrawer(): void {
    this.drawer()?.toBottom();
  }

  stepDrawerDown(): boolean {
    return this.drawer()?.backGesture(false) ?? false;
  }

  /** Moves what stands on the drawer while a finger drags it. Only the few elements that move get new styles. */
  protected follow(drawer: BottomDrawerComponent, fade: HTMLElement): void {
    this.fading.lastPendingTransactionsDrawerDragging(drawer, fade);
    const bottom = Math.max(this.coveredByPage(), drawer.getCoveredHeight()) + this.buttonGap;
    for (const { style } of this.buttonsOfMap()) {
      style.transition = 'none';
      style.setProperty('--pelm-map-bottom', `${bottom}px`);
    }
  }

  protected settle({ style }: HTMLElement, position: BottomDrawerPosition): void {
    style.opacity = position === 'bottom' ? '0' : '1';
    // By then the page knows where the drawer comes to rest, and the buttons slide there with it.
    afterNextRender(
      () => {
        for (const button of this.buttonsOfMap()) {
          button.style.transition = '';
          button.style.removeProperty('--pelm-map-bottom');
        }
      },
      { injector: this.injector },
    );
  }

  private buttonsOfMap(): NodeListOf<HTMLElement> {
    return this.host.querySelectorAll('.map-buttons, .maplibregl-ctrl-bottom-right');
  }
}
