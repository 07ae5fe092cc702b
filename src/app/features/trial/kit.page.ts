/*
 * Gathers the shared components on one page and opens the overlays that cannot simply be placed in
 * a template. Fields hold the sample data, which is ready before the constructor body switches the
 * language to French. The three modal methods go through `tell`, which waits for the modal's
 * promise and writes its result into `answer`. Toast, popover and alert are created and then
 * presented, and leave `answer` untouched.
 */
import { Component, inject, signal } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';

import { NewsMessageDestination } from '@core/config/news-message-destination';
import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { PopoverService } from '@core/overlays/popover.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { PromotionButtonComponent } from '@domain/options/promotion-button.component';
import { TravelStaticMapComponent } from '@domain/travel/travel-static-map.component';
import { customModalEnterAnimation, customModalLeaveAnimation } from '@kit/animations/modal.animation';
import { popoverEnterAnimation } from '@kit/animations/popover.animation';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { BadgeComponent } from '@kit/badge/badge.component';
import { ArrowButtonComponent } from '@kit/button/arrow-button.component';
import { ButtonComponent } from '@kit/button/button.component';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { CheckboxComponent } from '@kit/checkbox/checkbox.component';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import type { Calendar } from '@kit/date-range-picker/calendar';
import { CalendarComponent } from '@kit/date-range-picker/calendar.component';
import { DateRangeEdge } from '@kit/date-range-picker/date-range-edge';
import { DateRangePickerService } from '@kit/date-range-picker/date-range-picker.service';
import { ErrorModalComponent } from '@kit/error-modal/error-modal.component';
import { FilterButtonComponent } from '@kit/filter-button/filter-button.component';
import { FoldComponent } from '@kit/fold/fold.component';
import { HeaderGenericErrorComponent } from '@kit/header-generic-error/header-generic-error.component';
import { HeaderLoginComponent } from '@kit/header-login/header-login.component';
import { InfoToolTipComponent } from '@kit/info-tool-tip/info-tool-tip.component';
import { InformationBoxComponent } from '@kit/information-box/information-box.component';
import { ListItemComponent } from '@kit/list-item/list-item.component';
import { LoadingErrorModalComponent } from '@kit/loading-error-modal/loading-error-modal.component';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { NewsComponent } from '@kit/news/news.component';
import { PageComponent } from '@kit/page/page.component';
import { PelmImageItemComponent } from '@kit/pelm-image-item/pelm-image-item.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { PriceComponent } from '@kit/price/price.component';
import type { RadioChipButton } from '@kit/radio-chip/radio-chip-button';
import { RadioChipComponent } from '@kit/radio-chip/radio-chip.component';
import { ChargingLocationReviewRatingComponent } from '@kit/review-rating/charging-location-review-rating.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SlideTabComponent } from '@kit/slide-tabs/slide-tab.component';
import { SlideTabsComponent } from '@kit/slide-tabs/slide-tabs.component';
import { StepComponent } from '@kit/step/step.component';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';

import { FiguresComponent } from './figures.component';
import { FormsComponent } from './forms.component';
import { LooksComponent } from './looks.component';

/** Every shared piece in its states, for those who build it: only the development build has this page. */
@Component({
  selector: 'app-kit',
  imports: [
    ArrowButtonComponent,
    BackButtonComponent,
    BadgeComponent,
    ButtonComponent,
    CalendarComponent,
    CardFooterComponent,
    ChargingLocationReviewRatingComponent,
    CheckLocationBtnComponent,
    CheckboxComponent,
    CloseButtonComponent,
    FiguresComponent,
    FilterButtonComponent,
    FoldComponent,
    FormsComponent,
    HeaderGenericErrorComponent,
    HeaderLoginComponent,
    InfoToolTipComponent,
    InformationBoxComponent,
    IonButton,
    IonIcon,
    ListItemComponent,
    LoadingErrorComponent,
    LooksComponent,
    MapHeaderComponent,
    NewsComponent,
    PageComponent,
    PelmImageItemComponent,
    PriceComponent,
    PromotionButtonComponent,
    RadioChipComponent,
    SecondaryButtonComponent,
    ServiceUnavailableComponent,
    SkeletonBlockComponent,
    SlideTabComponent,
    SlideTabsComponent,
    StepComponent,
    TravelStaticMapComponent,
  ],
  templateUrl: './kit.page.html',
  styleUrl: './kit.page.scss',
})
export default class KitPage {
  private readonly alertController = inject(AlertController);
  private readonly loadingService = inject(LoadingService);
  private readonly modalService = inject(ModalService);
  private readonly popoverService = inject(PopoverService);
  private readonly toastMessageService = inject(ToastMessageService);

  /**
   * Pairs of key and value, so that the template has both a name and a style for each button.
   */
  protected readonly styles = Object.entries(SecondaryButtonStyle);
  /**
   * The texts are translation keys, not words to display. The last chip is disabled to show that
   * state.
   */
  protected readonly chips: RadioChipButton[] = [
    { text: 'pages.tabs.travel', icon: '/assets/images/tabs/motorway-v2.svg' },
    { text: 'pages.tabs.parking', icon: '/assets/images/tabs/parking.svg' },
    { text: 'pages.tabs.electric', icon: '/assets/images/tabs/elec.svg', disabled: true },
  ];
  /**
   * One message has a link and no image, the other an image and no link, so both optional fields
   * are seen present and absent. The `map` adds the fields they have in common.
   */
  protected readonly news = [
    {
      title: 'Fermeture du tunnel',
      subtitle: 'Déviation par l’A46 de 21:00 à 5:00',
      link: '/tabs/motorway',
    },
    {
      title: 'Du nouveau dans vos parkings',
      subtitle: 'Découvrez où payer avec votre badge.',
      imageUrl: '/assets/images/tabs/parking.svg',
    },
  ].map((message) => ({ ...message, destination: NewsMessageDestination.Home, startDate: '', endDate: '' }));
  /**
   * Built in a field initializer because `createCalendar` calls `inject`, which throws outside an
   * injection context. Calling it later, from a click for instance, would fail.
   */
  protected readonly calendar = this.createCalendar();
  protected readonly answer = signal('');
  protected readonly shown = signal(true);
  /**
   * A BehaviorSubject gives its current value to each new subscriber, so false is known from the
   * start.
   */
  protected readonly mapReady = new BehaviorSubject(false);

  constructor() {
    inject(TranslateService).use('fr');
  }

  protected openPopIn(): Promise<void> {
    const inputs = {
      title: 'pages.my-travels.delete-travel-modal.title',
      message: 'pages.my-travels.delete-travel-modal.text',
      confirmButtonLabel: 'pages.my-travels.delete-travel-modal.cta',
      cancelButtonLabel: 'Annuler',
      closeButton: true,
    };
    // The returned promise settles once `open` has delivered its result, so `answer` keeps the
    // previous text until then.
    return this.tell(this.modalService.open(PopInComponent, inputs, { cssClass: 'pop-in-modal' }));
  }

  protected openError(): Promise<void> {
    const inputs = {
      title: 'modals.error.network-error.title',
      message: 'modals.error.network-error.text',
      icon: 'assets/images/svg/warning.svg',
      tracking: '/kit',
    };
    // The error modal replaces the entering and leaving animations, while the other two modals
    // here pass only a CSS class.
    const settings = {
      cssClass: 'network-disabled-modal',
      enterAnimation: customModalEnterAnimation,
      leaveAnimation: customModalLeaveAnimation,
    };
    return this.tell(this.modalService.open(ErrorModalComponent, inputs, settings));
  }

  protected openLoadingError(): Promise<void> {
    // This modal takes no inputs, but the empty object has to stay because the settings are the
    // third argument.
    return this.tell(this.modalService.open(LoadingErrorModalComponent, {}, { cssClass: 'pop-in-modal' }));
  }

  protected async openToast(kind: string): Promise<void> {
    const message = 'Une erreur est survenue lors de la suppression de votre trajet.';
    // Two waits are needed: the first yields the toast, the second shows it. `kind` is handed on
    // unchanged.
    await (await this.toastMessageService.createToast(message, kind)).present();
  }

  protected async openPopover(): Promise<void> {
    // Creating the popover does not display it; `present()` does. The entering animation is given
    // here, at creation.
    const popover = await this.popoverService.create({
      component: ServiceUnavailableComponent,
      enterAnimation: popoverEnterAnimation,
    });
    await popover.present();
  }

  protected async openAlert(): Promise<void> {
    // Plain strings make buttons that merely close the alert. The method ends once the alert is
    // presented, so the choice made in it is not recorded.
    const alert = await this.alertController.create({
      header: 'Localisation',
      message: 'Voulez-vous activer votre géolocalisation ?',
      buttons: ['Annuler', 'OK'],
    });
    await alert.present();
  }

  protected openLoading(): Promise<void> {
    // `cover` gets a function rather than a promise, so the 1500 ms begin when that function is
    // called, not before. The promise never rejects, so only the successful course is tried.
    return this.loadingService.cover(() => new Promise((done) => setTimeout(done, 1500)));
  }

  private createCalendar(): Calendar {
    const timeService = inject(TimeService);
    const today = new Date();
    // On 10 March the selectable range runs to 10 April and the selected one from 12 to 19 March,
    // well inside it and within the limits of 2 and 30 days. Two months are drawn because the
    // selectable range reaches into the next one. It opens at `startOfToday()` rather than at the
    // current time.
    return inject(DateRangePickerService).createCalendar({
      firstMonth: today,
      nbMonths: 2,
      selectableRange: { start: timeService.startOfToday(), end: timeService.addMonths(today, 1) },
      selectedRange: { start: timeService.addDays(today, 2), end: timeService.addDays(today, 9) },
      weekStartsOnMonday: true,
      minRangeDays: 2,
      maxRangeDays: 30,
      startOrEnd: DateRangeEdge.Start,
    });
  }

  private async tell(answer: Promise<unknown>): Promise<void> {
    // The template string turns any result into text: undefined reads `undefined`, and a plain
    // object `[object Object]`. If the promise rejects, the signal keeps its old text and the
    // error passes on to the caller.
    this.answer.set(`${await answer}`);
  }
}
