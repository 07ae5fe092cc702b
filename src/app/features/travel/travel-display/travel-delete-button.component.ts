/*
 * Asks for confirmation in an action sheet, deletes the travel behind a loading overlay and then
 * goes to the motorway tab. Each step waits for the one before, and the user may have moved on in
 * between, so the page is remembered at the tap and checked before navigating. Failures while
 * deleting are logged and leave the user where he is.
 */
import { Component, Injector, booleanAttribute, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { oneTap } from '@core/overlays/one-tap';
import { rememberPage } from '@core/routing/remember-page';
import { TrackingService } from '@core/tracking/tracking.service';
import { SavedTravelsService } from '@domain/travel/saved-travels.service';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

const SCREEN_NAME = '/carnet-voyage/';

/** Deletes the travel on the page, once the user is sure. */
@Component({
  selector: 'app-travel-delete-button',
  imports: [SecondaryButtonComponent, TranslatePipe],
  template: `
    <app-secondary-button
      [style]="buttonStyle"
      [text]="'pages.travel-display.delete-travel-btn.text' | translate"
      (clicked)="deleteTravel()"
    />
  `,
})
export class TravelDeleteButtonComponent {
  private readonly injector = inject(Injector);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly travelId = input.required<number>();
  /** Whether the travel has an alert, which is deleted with it. */
  readonly hasAlert = input(false, { transform: booleanAttribute });

  protected readonly buttonStyle = SecondaryButtonStyle.onGreyBackground;

  protected async deleteTravel(): Promise<void> {
    // Taken before the first await, so that it stands for the page on which the button was tapped.
    const isStillHere = rememberPage(this.router);
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'supprimer-voyage');
    const question = await oneTap(() => this.ask());
    // The cancel button and a tap on the backdrop both close the sheet with another role, so
    // neither deletes anything.
    if ((await question.onDidDismiss()).role !== 'destructive') {
      return;
    }
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'supprimer-voyage-oui');
    try {
      // The request is built inside the callback, so it starts when the loading service calls it.
      // A stream that fails, or ends without a value, rejects and goes to the catch below.
      await this.loadingService.cover(() => firstValueFrom(this.savedTravelsService.deleteTravelById(this.travelId())));
      // Someone who has left during the deletion is not pulled away from the new page.
      if (isStillHere()) {
        await this.navController.navigateRoot('/tabs/motorway');
      }
    } catch (error) {
      this.loggerService.error(error);
    }
  }

  private async ask(): Promise<HTMLIonActionSheetElement> {
    const translate = (name: string): string => this.translateService.instant(`pages.travel-display.${name}`) as string;
    // Loaded on the first use rather than with the page. After an await there is no injection
    // context, so the controller comes from the stored injector instead of inject().
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const question = await this.injector.get(ActionSheetController).create({
      mode: 'ios',
      header: translate(this.hasAlert() ? 'delete-travel-and-alert' : 'delete-travel'),
      buttons: [
        { text: translate('delete-button'), role: 'destructive' },
        { text: translate('cancel-button'), role: 'cancel' },
      ],
    });
    // The sheet is already on screen when it is returned; the caller then waits for its dismissal.
    await question.present();
    return question;
  }
}
