/*
 * Puts a question to the user and hands back the answer as a member of one enum. The close button,
 * the main button and the optional address button all go through the same method, which dismisses
 * the popover with the chosen action. Nothing here asks for a position or moves the focus, so
 * acting on the answer is left to the code that receives it.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PopoverService } from '@core/overlays/popover.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { GeolocationPromptMapType } from './geolocation-prompt-map-type';
import { GeolocationPromptReturnAction } from './geolocation-prompt-return-action';

/** Invites the user to switch location on, or to type an address. */
@Component({
  selector: 'app-geolocation-prompt',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <app-close-button (click)="dismissPopover(Action.DoNothing)" />
    <img src="assets/images/svg/gps-prompt.svg" width="40" height="40" alt="" />
    <p>{{ 'modals.geolocation-prompt.text-' + mapType() | translate }}</p>
    <button type="button" class="button" (click)="dismissPopover(Action.Activate)">
      {{ 'modals.geolocation-prompt.confirm-cta' | translate }}
    </button>
    @if (enableAddressOption()) {
      <app-secondary-button
        [text]="'modals.geolocation-prompt.address-cta' | translate"
        (clicked)="dismissPopover(Action.FocusInSearchInput)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 12px;
      padding: 16px;
    }
    app-close-button {
      justify-self: end;
      margin-bottom: -12px;
    }
    p {
      text-align: center;
      text-wrap: balance;
    }
    .button {
      margin-top: 4px;
    }
    app-secondary-button {
      margin: -8px 0;
    }
  `,
})
export class GeolocationPromptComponent {
  private readonly popoverService = inject(PopoverService);

  /**
   * The value ends a translation key: the default asks with
   * modals.geolocation-prompt.text-charging, CarParks with text-car-parks. A new enum member
   * therefore needs a text under its own key.
   */
  readonly mapType = input(GeolocationPromptMapType.Charging);
  readonly enableAddressOption = input(true);

  /**
   * Templates reach only members of the class, so the imported enum has to be exposed here.
   */
  protected readonly Action = GeolocationPromptReturnAction;

  dismissPopover(action: GeolocationPromptReturnAction): Promise<boolean> {
    return this.popoverService.dismiss(action);
  }
}
