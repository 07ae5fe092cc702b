/*
 * Opens modal contents through the real `ModalService` and checks what each press answers and what
 * titles and messages become in the DOM. Logging and tracking are stubbed. Each test starts with
 * an empty `ion-app` and its own translations, while the listener of `nameModals` is registered
 * once for the suite.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ErrorModalComponent } from '@kit/error-modal/error-modal.component';
import { LoadingErrorModalComponent } from '@kit/loading-error-modal/loading-error-modal.component';
import { nameModals } from '@kit/name-modals';

import { PopInComponent } from './pop-in.component';

describe('modal contents', () => {
  const trackScreen = vi.fn();

  // Takes the last `ion-modal` in the document as the one just opened, which matters where a
  // second modal lies over the first.
  async function open(component: Type<unknown>, inputs = {}): Promise<HTMLIonModalElement> {
    await TestBed.inject(ModalService).show(component, inputs, { animated: false });
    return [...document.querySelectorAll('ion-modal')].at(-1)!;
  }

  const press = (modal: HTMLElement, selector: string): void => modal.querySelector<HTMLElement>(selector)!.click();

  // The listener sits on `document`, which outlives the replaced body; registering it before each
  // test would pile up listeners.
  beforeAll(nameModals);
  beforeEach(() => {
    // Also removes modals that an earlier test has left open.
    document.body.innerHTML = '<ion-app></ion-app>';
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ useSetInputAPI: true }),
        provideTranslateService(),
        { provide: AppInsightsService, useValue: {} },
        { provide: TrackingService, useValue: { trackScreen } },
      ],
    });
    const translateService = TestBed.inject(TranslateService);
    // `question` holds markup so that a title shown as HTML can be told from one shown as plain
    // text.
    translateService.setTranslation('fr', { question: 'Vous <b>partez</b> ?', no: 'Non' });
    translateService.use('fr');
  });

  // The pop-in answers `cancel` for its cancel button but nothing for its close button, so a
  // caller can tell the two apart.
  const answers: [Type<unknown>, string, unknown][] = [
    [PopInComponent, '.button', 'confirm'],
    [PopInComponent, 'app-secondary-button button', 'cancel'],
    [PopInComponent, 'app-close-button button', undefined],
    [LoadingErrorModalComponent, '.button', true],
    [LoadingErrorModalComponent, 'app-secondary-button button', undefined],
    [LoadingErrorModalComponent, 'app-close-button button', undefined],
  ];
  it.each(answers)('%o answers a press on "%s" with %s', async (component, selector, data) => {
    const labels = { confirmButtonLabel: 'Oui', cancelButtonLabel: 'no', closeButton: true };
    // The labels are for the pop-in alone: the loading error declares no inputs.
    const modal = await open(component, component === PopInComponent ? labels : {});
    press(modal, selector);
    expect((await modal.onDidDismiss()).data).toBe(data);
  });

  it('gives no answer when the phone goes back', async () => {
    const modal = await open(PopInComponent, { confirmButtonLabel: 'Oui' });
    // Overlays hand their back handler to `register` when Ionic sends this event; calling it at
    // once plays the part of the platform.
    const register = (_priority: number, goBack: () => void): void => goBack();
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    expect((await modal.onDidDismiss()).data).toBeUndefined();
  });

  it('shows the HTML of a pop-in without what could run, and leaves its cancel label untranslated', async () => {
    const message = '<i>Sûr ?</i><img src="x" onerror="alert()">';
    const modal = await open(PopInComponent, { title: 'question', message, cancelButtonLabel: 'no' });
    expect(modal.querySelector('h2')!.innerHTML).toBe('Vous <b>partez</b> ?');
    // The accessible name is the heading's text content, so the `b` tags are gone from it.
    expect(modal.shadowRoot!.querySelector('[role=dialog]')!.getAttribute('aria-label')).toBe('Vous partez ?');
    expect(modal.querySelector('p')!.innerHTML).toBe('<i>Sûr ?</i><img src="x">');
    // `no` has the translation `Non`, and the match is case-sensitive, so a translated label would
    // fail.
    expect(modal.querySelector('app-secondary-button')!.textContent).toContain('no');
  });

  it('shows the title of an error beside its icon only, as plain text, and closes nothing but itself', async () => {
    const below = await open(PopInComponent);
    const error = { title: 'question', message: 'question', tracking: '/erreur' };
    const bare = await open(ErrorModalComponent, error);
    expect(bare.querySelector('h2')).toBeNull();
    press(bare, 'app-secondary-button button');
    await bare.onDidDismiss();

    const modal = await open(ErrorModalComponent, { ...error, icon: 'warning.svg' });
    expect(modal.querySelector('h2')!.textContent).toBe('Vous <b>partez</b> ?');
    // Both openings are tracked, the one without an icon too.
    expect(trackScreen.mock.calls).toEqual([['/erreur'], ['/erreur']]);
    expect(below.isConnected).toBe(true);
  });
});
