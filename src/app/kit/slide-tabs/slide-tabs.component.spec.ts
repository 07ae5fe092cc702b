/*
 * Puts three tabs into a small host whose titles can change, and compares what is shown and
 * reported after a tap, after a title is removed and after a call from code.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { SlideTabComponent } from './slide-tab.component';
import { SlideTabsComponent } from './slide-tabs.component';

@Component({
  imports: [SlideTabComponent, SlideTabsComponent],
  template: `
    <app-tabs [tabTitles]="titles()" (tabChanged)="changes.push($event)">
      <app-tab>First</app-tab>
      <app-tab>Second</app-tab>
      <app-tab>Third</app-tab>
    </app-tabs>
  `,
})
class HostComponent {
  readonly titles = signal(['a', 'b', 'c']);
  readonly tabs = viewChild.required(SlideTabsComponent);
  readonly changes: number[] = [];
}

it('shows the chosen tab alone, also one without a title, and the first when the title of the chosen one goes', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(HostComponent);
  const { titles, tabs, changes } = fixture.componentInstance;
  const element: HTMLElement = fixture.nativeElement;
  const shown = async (): Promise<string[]> => {
    await fixture.whenStable();
    // Matches come in document order, the selected button before the visible slide. A tab without
    // a title therefore gives one entry, not two.
    return [...element.querySelectorAll('[aria-selected=true], .slide:not([hidden])')].map(({ textContent }) =>
      textContent.trim(),
    );
  };
  expect(await shown()).toEqual(['a', 'First']);
  element.querySelectorAll('button')[2].click();
  expect(await shown()).toEqual(['c', 'Third']);

  // Index 2 was active and only titles 0 and 1 remain, so the first tab is chosen.
  titles.set(['a', 'b']);
  expect(await shown()).toEqual(['a', 'First']);
  // The third tab is still there without its button, and code can go to it.
  tabs().goToSlideIndex(2);
  expect(await shown()).toEqual(['Third']);
  // The first tab is not reported at the start. The 2 is the tap, the 0 the fallback, the last 2
  // the call.
  expect(changes).toEqual([2, 0, 2]);
});
