import { TestBed } from '@angular/core/testing';

import { SecondaryButtonComponent } from './secondary-button.component';

it('reports a tap when its line is full, two quick taps once, and no tap on another button meanwhile', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(SecondaryButtonComponent);
  const clicked = vi.fn();
  fixture.componentInstance.clicked.subscribe(clicked);
  fixture.detectChanges();
  const button = fixture.nativeElement.querySelector('button');

  const other = document.body.appendChild(document.createElement('button'));
  other.onclick = vi.fn();
  button.click();
  vi.advanceTimersByTime(149);
  button.click();
  other.click();
  expect(other.onclick).not.toHaveBeenCalled();
  expect(clicked).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(clicked).toHaveBeenCalledTimes(1);

  await vi.advanceTimersByTimeAsync(0);
  other.click();
  expect(other.onclick).toHaveBeenCalledOnce();
  button.click();
  vi.advanceTimersByTime(150);
  expect(clicked).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
