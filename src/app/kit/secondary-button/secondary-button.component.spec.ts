import { TestBed } from '@angular/core/testing';

import { SecondaryButtonComponent } from './secondary-button.component';

it('reports a tap when its line is full, and two quick taps once', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(SecondaryButtonComponent);
  const clicked = vi.fn();
  fixture.componentInstance.clicked.subscribe(clicked);
  fixture.detectChanges();
  const button = fixture.nativeElement.querySelector('button');

  button.click();
  vi.advanceTimersByTime(149);
  button.click();
  expect(clicked).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(clicked).toHaveBeenCalledTimes(1);

  button.click();
  vi.advanceTimersByTime(150);
  expect(clicked).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
