/*
 * Shows the same list in four states on one page, each fed by a resource whose stream is fixed in
 * advance: one that never answers, one with two journeys, one that is empty and one that fails.
 * The template passes each resource through the same directive, with one shared skeleton for
 * loading and one shared sentence for an empty list.
 */
import { Component } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { NEVER, type Observable, of, throwError } from 'rxjs';

import { ListItemComponent } from '@kit/list-item/list-item.component';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

const answering = (answer: Observable<string[]>) => rxResource({ stream: () => answer });

@Component({
  selector: 'app-kit-looks',
  imports: [ListItemComponent, LoadedDirective, SkeletonBlockComponent],
  template: `
    <section>
      <h2>The four looks of what loads</h2>
      @for (travels of looks; track $index) {
        <div class="card rows">
          <div *appLoaded="travels; let travels; loading: skeleton; empty: none">
            @for (travel of travels; track travel) {
              <app-list-item>{{ travel }}</app-list-item>
            }
          </div>
        </div>
      }
    </section>
    <ng-template #skeleton><app-skeleton-block [style]="{ height: '20px', margin: '0' }" /></ng-template>
    <ng-template #none><p>Vous n’avez aucun trajet.</p></ng-template>
  `,
  styleUrl: './kit.page.scss',
})
export class LooksComponent {
  /**
   * NEVER neither emits nor completes, so the first resource stays loading for as long as the page
   * lives.
   */
  protected readonly looks = [
    answering(NEVER),
    answering(of(['Lyon – Avignon', 'Lyon – Marseille'])),
    answering(of([])),
    answering(throwError(() => new Error('down'))),
  ];
}
