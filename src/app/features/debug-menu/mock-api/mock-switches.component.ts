/*
 * Binds the controls for one call to its entry in MockApiService. The id comes in as an input,
 * `config` looks up the entry, and the controls write straight back to it, two through setters and
 * the choice of response by assignment. As the entry belongs to a root service, the settings
 * outlast this component.
 */
import { Component, computed, inject, input } from '@angular/core';

import { SwitchComponent } from '@kit/switch/switch.component';

import type { MockApiId } from './mock-api';
import { MockApiService } from './mock-api.service';

/** How one call of the back end answers from now on. */
@Component({
  selector: 'app-mock-switches',
  imports: [SwitchComponent],
  template: `
    <div class="card link-list">
      <label>
        <span>État de l’API</span>
        <app-switch [checked]="config().up" (checkedChange)="mockApiService.setMockApiStatus(api(), $event)" />
      </label>
      <label>
        <span>Simuler une mauvaise connexion (réponse retardée)</span>
        <app-switch
          [checked]="config().simulateSlowResponse"
          (checkedChange)="mockApiService.setMockApiSlow(api(), $event)"
        />
      </label>
      @if (responses().length) {
        <label>
          <span>Contenu de la réponse</span>
          <select #choice (change)="config().response = choice.value">
            @for (response of responses(); track response.id) {
              <option [value]="response.id" [selected]="response.id === config().response">{{ response.name }}</option>
            }
          </select>
        </label>
      }
    </div>
  `,
  styles: `
    label + label {
      border-top: 1px solid var(--ion-border-color);
    }
    select {
      max-width: 55%;
      min-height: 44px;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      font-weight: 600;
    }
  `,
})
export class MockSwitchesComponent {
  protected readonly mockApiService = inject(MockApiService);

  /**
   * Required, so it must not be read in the constructor; the computed values below are lazy and
   * wait for it.
   */
  readonly api = input.required<MockApiId>();

  /** The entry itself, so each switch counts at once. */
  protected readonly config = computed(() => this.mockApiService.getMockApiConfig(this.api()));
  /**
   * Reruns only for another `api`, as changes inside the entry are invisible to signals. The
   * template still shows them, because it reads the entry's fields afresh at each change
   * detection, which its own events trigger.
   */
  protected readonly responses = computed(() => this.mockApiService.getResponsesArray(this.config()));
}
