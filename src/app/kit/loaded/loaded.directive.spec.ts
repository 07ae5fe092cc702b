/*
 * Drives a resource through failure, retry, success, reload and a change of parameter, and reads
 * what the directive renders each time. The test answers each request by hand through a subject,
 * so it decides when loading ends.
 */
import { Component, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { LoadedDirective } from './loaded.directive';

/**
 * One subject for each request, in the order asked: `answers[1]` belongs to the first retry.
 */
const answers: Subject<string[] | null>[] = [];

@Component({
  imports: [LoadedDirective],
  template: `
    <ul *appLoaded="places; let places; loading: skeleton; empty: nothing">
      @for (place of places; track place) {
        <li>{{ place.toUpperCase() }}</li>
      }
    </ul>
    <ng-template #skeleton>loading</ng-template>
    <ng-template #nothing>empty</ng-template>
  `,
})
class PlacesPage {
  readonly country = signal('France');
  readonly places = rxResource({
    params: () => this.country(),
    stream: () => {
      const answer = new Subject<string[] | null>();
      answers.push(answer);
      return answer;
    },
  });
}

it('shows what a resource brings, and a failure without taking away what was there', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PlacesPage);
  const host = fixture.nativeElement as HTMLElement;
  const error = () => host.querySelector('app-loading-error');
  // Makes a change, waits, and describes the page in a word: the error's own text is cut out and
  // replaced by 'failed '.
  const looks = async (change: () => void) => {
    change();
    await fixture.whenStable();
    return (error() ? 'failed ' : '') + host.textContent!.replace(error()?.textContent ?? '', '').trim();
  };
  // Polls, because a resource that is still loading keeps the fixture from becoming stable.
  const loading = () => vi.waitFor(() => expect(host.textContent?.trim()).toBe('loading'));
  const retry = async () => {
    const asked = answers.length;
    error()!.querySelector('button')!.click();
    // Waits for the new request, without which the next subject would not exist yet.
    await vi.waitFor(() => expect(answers).toHaveLength(asked + 1));
  };

  await loading();
  expect(await looks(() => answers[0].error(new Error('down')))).toBe('failed ');
  await retry();
  await loading();
  expect(await looks(() => answers[1].next(['Lyon']))).toBe('LYON');
  // The stream is still open, so a second value replaces the first without a new request.
  expect(await looks(() => answers[1].next(['Lyon', 'Mâcon']))).toBe('LYONMÂCON');

  const list = host.querySelector('ul');
  fixture.componentInstance.places.reload();
  // Lets the reload send its request, so that `answers[2]` is there to fail.
  fixture.detectChanges();
  expect(await looks(() => answers[2].error(new Error('down')))).toBe('failed LYONMÂCON');
  // The same element, not an equal one: the list is kept, not rendered anew, through the failure
  // and the retry.
  expect(host.querySelector('ul')).toBe(list);
  await retry();
  expect(host.querySelector('ul')).toBe(list);
  expect(await looks(() => answers[3].next([]))).toBe('empty');

  // A new parameter, unlike a reload, takes the old content away and shows the loading template.
  fixture.componentInstance.country.set('Suisse');
  await loading();
  // Null counts as empty, just as an empty array does.
  expect(await looks(() => answers[4].next(null))).toBe('empty');
});
