/*
 * Runs `ModalService` against real Ionic modals in the document, with telemetry replaced by mocks.
 * Two small components stand for the cases: one answers when its button is clicked, the other
 * settles its answer beforehand. The tests cover duplicates, the back button, double taps and
 * abort signals.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { AppInsightsService } from '@core/logging/app-insights.service';

import { injectModalRef } from './modal-ref';
import { ModalService } from './modal.service';

/**
 * The answer is the length of the text, so 'Why?' gives 4.
 */
@Component({
  selector: 'app-question',
  template: `<button (click)="modalRef.close(text().length)">{{ text() }}</button>`,
})
class QuestionComponent {
  readonly text = input('');
  readonly modalRef = injectModalRef<number>();
}

@Component({ selector: 'app-settled-question', template: '' })
class SettledQuestionComponent {
  readonly modalRef = injectModalRef<number>();

  constructor() {
    this.modalRef.settle(7);
  }
}

describe('ModalService', () => {
  let service: ModalService;
  const telemetry = { startTrackModal: vi.fn(), stopTrackModal: vi.fn() };
  // Has the shape of a dynamic import with a default export, so the service must load the
  // component before it can compare it.
  const loadQuestion = async () => ({ default: QuestionComponent });
  const questions = () => [...document.querySelectorAll('app-question')].map(({ textContent }) => textContent);
  // Clicks the first question in the document, which matters when two are open.
  const answer = () => document.querySelector<HTMLElement>('app-question button')!.click();

  beforeEach(() => {
    vi.clearAllMocks();
    document.body.innerHTML = '<ion-app></ion-app>';
    // `useSetInputAPI` lets Ionic write to the signal input `text`. Without animations, opening
    // and closing need no waiting time.
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        { provide: AppInsightsService, useValue: telemetry },
      ],
    });
    service = TestBed.inject(ModalService);
  });

  it('gives the answer, and opens the same again only then', async () => {
    const first = await service.show(loadQuestion, { text: 'Why?' }, { isTracked: true });
    // Passed as a class here and through a loader above, yet it counts as the same modal because
    // the comparison follows loading.
    expect(await service.open(QuestionComponent, { text: 'Why?' })).toBeUndefined();
    const other = await service.show(loadQuestion, { text: 'How?' });
    expect([other, questions()]).toEqual([expect.anything(), ['Why?', 'How?']]);

    answer();
    expect(await first?.answer).toBe(4);
    // Only the first modal asked to be tracked, and its tracking stops before its answer resolves.
    expect([telemetry.startTrackModal, telemetry.stopTrackModal].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
    await service.show(QuestionComponent, { text: 'Why?' });
    expect(questions()).toEqual(['How?', 'Why?']);
  });

  it('gives a settled answer also when the phone’s back button closes it', async () => {
    const shown = await service.show(SettledQuestionComponent);
    // `canDismiss` refuses this first dismissal because of its role, and starts another that
    // carries 7.
    void document.querySelector('ion-modal')!.dismiss(undefined, 'backdrop');
    expect(await shown?.answer).toBe(7);
  });

  it('loses the second tap of a double tap, unless the page stays in use', async () => {
    const taps = vi.fn();
    const button = document.createElement('button');
    button.onclick = taps;
    document.body.append(button);
    const opening = service.show(QuestionComponent);
    // This tap falls while the modal opens and is lost; the one after `await opening` counts.
    button.click();
    await opening;
    button.click();
    expect(taps).toHaveBeenCalledOnce();

    const card = service.show(QuestionComponent, { text: 'Why?' }, { focusTrap: false });
    // Without a focus trap the service skips `oneTap`, so a tap during opening reaches the page.
    button.click();
    await card;
    expect(taps).toHaveBeenCalledTimes(2);
  });

  it('closes a modal that is no longer wanted, also while it opens, and lets the next one come when it has left', async () => {
    const [early, late] = [new AbortController(), new AbortController()];
    const unwanted = service.open(QuestionComponent, {}, { signal: early.signal });
    // Aborted before the component has loaded, so the modal is never created and does not stand in
    // the way of its twin.
    early.abort();
    const wanted = service.open(QuestionComponent, {}, { signal: late.signal });
    expect(await unwanted).toBeUndefined();
    // `wanted` resolves only once its modal closes, so the document is polled to learn when it has
    // opened.
    await vi.waitFor(() => expect(questions()).toEqual(['']));
    late.abort();
    // The twin is still closing, but its signal is aborted, so `show` waits for it to leave
    // instead of returning undefined.
    const next = await service.show(QuestionComponent);
    expect([await wanted, questions()]).toEqual([undefined, ['']]);
    answer();
    await next?.answer;
  });
});
