import { Component, input } from '@angular/core';

/** A box with something that the user should know, and its picture on the upper edge. */
@Component({
  selector: 'app-pelm-bloc-info',
  template: `
    <div class="block" [class]="customClass()">
      <img width="51" height="51" alt="" [src]="imgPath()" />
      <div class="content"><ng-content /></div>
    </div>
  `,
  styles: `
    .block {
      margin-top: 42px;
      padding: 0 16px 16px;
      border-radius: var(--pelm-radius);
      background: #fff;
      text-align: center;
      text-wrap: balance;
    }
    img {
      display: block;
      margin: 0 auto;
      border-radius: 50%;
      box-shadow: 0 0 0 4px var(--ion-background-color);
      transform: translateY(-25px);
    }
    .on-white {
      background: var(--ion-background-color);

      > img {
        box-shadow: 0 0 0 4px #fff;
      }
    }
    .content {
      margin-top: -14px;
    }
    .content:empty {
      margin-top: 0;
    }
  `,
})
export class PelmBlocInfoComponent {
  readonly customClass = input('');
  readonly imgPath = input('./assets/images/bluetooth/white-warning.svg');
}
