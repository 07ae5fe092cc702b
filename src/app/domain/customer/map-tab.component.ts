/*
 * Lays out a map tab: the projected map and its loader inside content that does not scroll, other
 * projected content beside it, and a drawer for guests. The profile decides who is a guest, by a
 * different test on the electric tab than on the other. The height that the drawer covers flows
 * back into a CSS variable on the content. The page's Ionic events are passed on to the projected
 * map, so a map has to be present.
 */
import {
  Component,
  ElementRef,
  type OnInit,
  booleanAttribute,
  computed,
  contentChild,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapboxMapConfigService } from '@map/shared-map/mapbox-map-config.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

import { hasTollAccount } from './has-toll-account';
import { LoginDrawerComponent } from './login-drawer.component';
import { ProfileService } from './profile.service';

/**
 * The frame of a tab around the map that the map tabs share, and the drawer where guests sign in. It is the page's
 * outermost element; what the page puts into it beside the map lies over the map.
 */
@Component({
  selector: 'app-map-tab',
  imports: [BottomDrawerComponent, IonContent, LoginDrawerComponent, PelmLoaderComponent],
  template: `
    <ion-content #content [scrollY]="false" [style.--pelm-map-bottom.px]="(drawer()?.coveredHeight() ?? 0) + 16">
      <ng-content select="app-reusable-mapbox-map-around-me" />
      <app-pelm-loader hideYLogoAnimation forceKeepTabbar [class.gone]="mapFirstRendered()" />
    </ion-content>
    <ng-content />
    @if (isGuest() && !hideDrawer()) {
      <app-bottom-drawer [ionContent]="content" [options]="drawerOptions">
        <app-login-drawer [isElecTab]="isElecTab()" [trackScreenName]="trackScreenName()" />
      </app-bottom-drawer>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The loading map stays below what lies over it. */
    ion-content {
      isolation: isolate;
    }
  `,
})
export class MapTabComponent implements OnInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Its customers are those of the charging pass. */
  readonly isElecTab = input(false, { transform: booleanAttribute });
  readonly hideDrawer = input(false);
  readonly trackScreenName = input('');

  protected readonly drawerOptions = lowerDrawerOptions();
  protected readonly mapFirstRendered = toSignal(inject(MapboxMapConfigService).mapFirstRendered);
  /**
   * Undefined while no drawer is shown. The variable for the map's lower edge is then 16 px; with
   * a drawer that covers 120 px it is 136 px.
   */
  protected readonly drawer = viewChild(BottomDrawerComponent);
  private readonly map = contentChild.required(ReusableMapboxMapAroundMeComponent);
  private readonly profile = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => profile)),
  );
  /**
   * Until the profile service has answered, the profile is `undefined` and nobody counts as a
   * guest, so customers do not see the drawer flash up. A profile of `null` does count as a guest.
   * On the electric tab a customer number is enough to be a customer.
   */
  protected readonly isGuest = computed(() => {
    const profile = this.profile();
    const isCustomer = this.isElecTab()
      ? profile?.isEmspCustomer || profile?.customerNumber
      : profile && hasTollAccount(profile);
    return profile !== undefined && !isCustomer;
  });

  ngOnInit(): void {
    const page = this.element.parentElement;
    // Ionic sends these events to the page element itself and they do not bubble, hence the
    // listeners on the parent. The map is looked up only when an event fires, as a required
    // content query throws if it is read this early.
    page?.addEventListener('ionViewWillEnter', () => this.map().onPageDidEnter());
    page?.addEventListener('ionViewDidLeave', () => this.map().onPageDidLeave());
  }
}
