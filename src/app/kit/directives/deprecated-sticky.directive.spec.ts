/*
 * Checks how a report about the marker becomes the sticky state, with a stub observer whose
 * callback the test calls itself. The result is read from the output, the class and the inline
 * styles.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { DeprecatedStickyDirective } from './deprecated-sticky.directive';

@Component({
  imports: [DeprecatedStickyDirective],
  template: `<p appDeprecatedSticky stickyTop="20" (positionSticky)="isSticky.set($event)"></p>`,
})
class PageComponent {
  readonly isSticky = signal<boolean | undefined>(undefined);
}

// Being out of sight is not enough: a top of -1 means the marker left upwards, `innerHeight + 1`
// that scrolling has yet to reach it.
it.each([
  ['is in sight', true, 300, false],
  ['has left by the top', false, -1, true],
  ['is still below the screen', false, innerHeight + 1, false],
])('tells whether its element sticks when the place of the element %s', async (_, isIntersecting, top, expected) => {
  let report: (entries: object[]) => void;
  class Observer {
    constructor(callback: typeof report) {
      report = callback;
    }
    observe(): void {}
    disconnect(): void {}
  }
  // The stub has to be in place before the component renders, because the directive creates its
  // observer right after that.
  vi.stubGlobal('IntersectionObserver', Observer);
  const fixture = TestBed.createComponent(PageComponent);
  await fixture.whenStable();

  report!([{ isIntersecting, boundingClientRect: { top } }]);
  await fixture.whenStable();
  const element = fixture.nativeElement.querySelector('p') as HTMLElement;
  expect([fixture.componentInstance.isSticky(), element.className]).toEqual([expected, expected ? 'is-sticky' : '']);
  expect([element.style.position, element.style.top, element.style.zIndex]).toEqual(['sticky', '20px', '9']);
  vi.unstubAllGlobals();
});
