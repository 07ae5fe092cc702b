/*
 * Checks which bulletin the card of a closed road offers as its closure changes, and what its
 * heading says of the distance. `open` creates the component around a fake `getRadio` and hands
 * back `give`, which sets the closure and waits, and `replay`, which reads the address loaded
 * last. The audio element is not in the page, so `replay` finds it through the spy on `load`.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject, throwError } from 'rxjs';

import { environment } from '@env/environment';

import { RadioApiService } from './radio-api.service';
import { type ClosedRoad, RoadClosedPreviewComponent } from './road-closed-preview.component';
import type { Radio } from './traffic';

const closure = (id: string, more: Partial<ClosedRoad> = {}): ClosedRoad => ({
  id,
  type: 'RouteFermee',
  logoUrl: '',
  description: '',
  road: 'A47',
  sourceDisplayableName: '',
  lastUpdateDate: '',
  position: { lat: 45.5, lng: 4.7 },
  ...more,
});

describe('RoadClosedPreviewComponent', () => {
  const getRadio = vi.fn();
  const load = vi.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue();

  async function open(first: ClosedRoad) {
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideRouter([]),
        provideTranslateService(),
        { provide: RadioApiService, useValue: { getRadio } },
      ],
    });
    const fixture = TestBed.createComponent(RoadClosedPreviewComponent);
    const element = fixture.nativeElement as HTMLElement;
    const give = async (roadClosed: ClosedRoad | null) => {
      fixture.componentRef.setInput('roadClosed', roadClosed);
      await fixture.whenStable();
    };
    await give(first);
    const replay = async () => {
      await fixture.whenStable();
      const audio = load.mock.contexts.at(-1) as HTMLAudioElement | undefined;
      // The spy also remembers the elements of players that are gone, so the card is asked first;
      // null means that it shows no player.
      return element.querySelector('app-podcast-player') ? audio?.querySelector('source')?.getAttribute('src') : null;
    };
    return { element, give, replay };
  }

  // Clears the calls and the queued answers, since the tests count calls from zero.
  beforeEach(() => getRadio.mockReset());

  it('offers the bulletin of the closure that it shows, asked for once', async () => {
    const answers = [new Subject<Radio>(), new Subject<Radio>()];
    getRadio.mockReturnValueOnce(answers[0]).mockReturnValueOnce(answers[1]);
    const { element, give, replay } = await open(closure('1'));
    // A new object with the same id is the same closure and must not cause a second request.
    await give(closure('1'));
    await give(closure('2'));
    expect(getRadio).toHaveBeenCalledTimes(2);

    // The answers arrive in reverse order. The request for the first closure was dropped when the
    // second came, so its late answer has no effect.
    answers[1].next({ url: 'second.mp3' });
    answers[0].next({ url: 'late.mp3' });
    expect(await replay()).toBe('second.mp3');
    await give(null);
    await give(closure('2'));
    expect([await replay(), getRadio.mock.calls.length]).toEqual(['second.mp3', 2]);
    // Without a position there is no place to ask a bulletin for.
    await give(closure('3', { position: undefined }));
    expect(await replay()).toBeNull();
    await give(null);
    expect(element.hidden).toBe(true);
  });

  it('stands without a bulletin, and tells the distance that is known', async () => {
    // `RadioService` turns the failure into null. The next request never answers, and the heading
    // has to be right without it.
    getRadio.mockReturnValueOnce(throwError(() => new Error('500'))).mockReturnValue(NEVER);
    const { element, give, replay } = await open(closure('1', { distanceFromOrigin: 24_000 }));
    expect(await replay()).toBeNull();
    expect(element.querySelector('header h2')!.textContent).toMatch(/24 km -\s+A47/);
    // A distance of 0 counts as unknown, and no current position was given to measure from.
    await give(closure('2', { distanceFromOrigin: 0 }));
    expect(element.querySelector('header h2')!.textContent!.trim()).toBe('A47');
  });
});
