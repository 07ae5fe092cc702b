/*
 * Lays a brand picture of 64 pixels over the lower right corner of a reward of 96 pixels, in a
 * square of 110, so that the brand stands out by 14 pixels. Without a brand address, only the
 * reward is drawn.
 */
import { Component, input } from '@angular/core';

/** A reward, with the brand that hands it out over its corner. */
@Component({
  selector: 'app-reward-brand-image',
  template: `
    <img alt="" [src]="rewardImage()" />
    @if (brandImage(); as url) {
      <img alt="" class="brand" [src]="url" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      width: 110px;
      height: 110px;
    }
    img {
      width: 96px;
      height: 96px;
      border-radius: 16px;
      object-fit: cover;
    }
    .brand {
      position: absolute;
      right: 0;
      bottom: 0;
      width: 64px;
      height: 64px;
      border-radius: 14px;
      background: #fff;
      box-shadow: 0 0 0 3px #fff;
    }
  `,
})
export class RewardBrandImageComponent {
  readonly rewardImage = input<string>();
  readonly brandImage = input<string>();
}
