/*
 * Checks, with a fake clock, when and how often the button reports a tap. The first test stands it
 * beside an ordinary button, and the second puts it in a modal while another task is still
 * running.
 */
import { TestBed } from '@angular/core/testing';

import { oneTap } from '@core/overlays/one-tap';

import { SecondaryButtonComponent } from './secondary-button.component';

it('reports a tap when its line is full, two quick taps once, and no tap on another button meanwhile', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(SecondaryButtonComponent);
  const clicked = vi.fn();
  fixture.componentInstance.clicked.subscribe(clicked);
  fixture.detectChanges();
  const button = fixture.nativeElement.querySelector('button');

  // A button outside the component shows that other taps are held back on the whole page.
  const other = document.body.appendChild(document.createElement('button'));
  other.onclick = vi.fn();
  button.click();
  // One millisecond short of the 150 that the line needs, so nothing may have been reported yet.
  vi.advanceTimersByTime(149);
  button.click();
  other.click();
  expect(other.onclick).not.toHaveBeenCalled();
  expect(clicked).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(clicked).toHaveBeenCalledTimes(1);

  // Moves the clock by nothing but lets pending promises settle, which must happen before the page
  // takes other taps again.
  await vi.advanceTimersByTimeAsync(0);
  other.click();
  expect(other.onclick).toHaveBeenCalledOnce();
  button.click();
  vi.advanceTimersByTime(150);
  expect(clicked).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

it('reports two quick taps once also in a modal that comes up while something runs', async () => {
  vi.useFakeTimers();
  const work = Promise.withResolvers<void>();
  // This task stays unfinished during the whole test, so the button is tapped while an earlier
  // oneTap is still pending.
  const running = oneTap(() => work.promise);
  const fixture = TestBed.createComponent(SecondaryButtonComponent);
  const clicked = vi.fn();
  fixture.componentInstance.clicked.subscribe(clicked);
  document.body.appendChild(document.createElement('ion-modal')).append(fixture.nativeElement);
  fixture.detectChanges();

  vi.advanceTimersByTime(1000);
  fixture.nativeElement.querySelector('button').click();
  vi.advanceTimersByTime(100);
  fixture.nativeElement.querySelector('button').click();
  vi.advanceTimersByTime(1000);
  expect(clicked).toHaveBeenCalledOnce();
  // Ends the pending task, so that it does not reach into a later test.
  work.resolve();
  await running;
  vi.useRealTimers();
});
