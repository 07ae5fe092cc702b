import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { DeprecatedStickyDirective } from './deprecated-sticky.directive';

@Component({
  imports: [DeprecatedStickyDirective],
  template: `<h2 appDeprecatedSticky (positionSticky)="reports.push($event)">Lundi</h2>`,
})
class HostComponent {
  readonly reports: boolean[] = [];
}

it('sticks only when its place has left by the top', async () => {
  let report!: (entries: object[]) => void;
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(callback: typeof report) {
        report = callback;
      }
      observe(): void {}
      disconnect(): void {}
    },
  );
  const fixture = TestBed.createComponent(HostComponent);
  fixture.detectChanges();

  report([{ isIntersecting: false, boundingClientRect: { top: innerHeight + 300 } }]);
  report([{ isIntersecting: true, boundingClientRect: { top: 200 } }]);
  report([{ isIntersecting: false, boundingClientRect: { top: -1 } }]);
  await fixture.whenStable();

  expect(fixture.componentInstance.reports).toEqual([false, false, true]);
  expect(fixture.nativeElement.querySelector('h2').className).toBe('is-sticky');
  vi.unstubAllGlobals();
});
