import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { Edit, ProfileRow } from './profile-row';

/** A card of personal information: its rows, or what stands in their place while there are none. */
@Component({
  selector: 'app-profile-card',
  imports: [IonIcon, NgTemplateOutlet, ServiceUnavailableComponent, SkeletonBlockComponent, TranslatePipe],
  templateUrl: './profile-card.component.html',
  styleUrl: './profile-card.component.scss',
})
export class ProfileCardComponent {
  /** A translation key. */
  readonly heading = input.required<string>();
  /** Undefined while the facts load, or when they could not be read. */
  readonly rows = input<readonly ProfileRow[]>();
  readonly edit = input<Edit>();
  readonly serviceUnavailable = input(false);
  readonly placeholderCount = input(1);

  protected readonly placeholders = computed(() => Array.from({ length: this.placeholderCount() }, (_, row) => row));
}
