/*
 * Draws one block of switches for each section named in the route's data, with an optional
 * heading, and a link to the app page where the effect can be seen. It holds no state:
 * `MockSwitchesComponent` gets just the id and finds the rest itself.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';

import { PageComponent } from '@kit/page/page.component';

import type { MockApiId } from './mock-api';
import { MockSwitchesComponent } from './mock-switches.component';

export interface MockApiPageData {
  heading: string;
  /**
   * The template tracks sections by `api`, so an id should occur once per page.
   */
  sections: { heading?: string; api: MockApiId }[];
  /** A page of the app that shows what was switched. */
  shownAt?: string;
}

/** The switches of a few calls that belong together. */
@Component({
  selector: 'app-mock-api',
  imports: [MockSwitchesComponent, PageComponent, RouterLink],
  template: `
    <app-page [heading]="data.heading">
      <div class="blocks">
        @for (section of data.sections; track section.api) {
          <section>
            @if (section.heading; as heading) {
              <h2>{{ heading }}</h2>
            }
            <app-mock-switches [api]="section.api" />
          </section>
        }
        @if (data.shownAt; as path) {
          <a class="card" [routerLink]="path">{{ path }}</a>
        }
      </div>
    </app-page>
  `,
  styles: `
    a {
      padding: 16px;
    }
    h2 {
      margin-bottom: 8px;
    }
  `,
})
export default class MockApiPage {
  /**
   * The cast is unchecked. A snapshot is enough because the route's data is fixed.
   */
  protected readonly data = inject(ActivatedRoute).snapshot.data as MockApiPageData;
}
