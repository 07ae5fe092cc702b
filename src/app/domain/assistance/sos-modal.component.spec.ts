/*
 * Drives the SOS sheet through its own form and buttons, and checks which number is dialled, what
 * is shown and which click events are sent. `open` builds the sheet with observables in place of
 * the back end's answers and hands back the ways to type a number and to call. Whether an
 * observable answers, fails or stays silent decides what a case is about. The phone and the list
 * of events are shared by the cases, so `open` empties what was recorded, and the hook after each
 * case brings back the network and real timers.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, type Observable, Subject, defer, of, throwError } from 'rxjs';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { AssistanceApiBffService } from './assistance-api-bff.service';
import { SosModalComponent } from './sos-modal.component';

const failed = throwError(() => new Error('500'));

describe('SosModalComponent', () => {
  const events: string[] = [];

  async function open(network: Observable<unknown>, number: Observable<unknown> = NEVER, locate?: () => unknown) {
    events.length = phone.opened.length = 0;
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideTranslateService(),
        {
          provide: AssistanceApiBffService,
          useValue: { getIsMKNetwork: () => network, getAssistancePhoneNumber: () => number },
        },
      ],
    });
    const tracking = TestBed.inject(TrackingService);
    // Screen and action are joined by a blank, so an event sent without a screen begins with a
    // blank.
    vi.spyOn(tracking, 'sendCTAEvent').mockImplementation((screen, cta) => void events.push(`${screen} ${cta}`));
    if (locate) {
      vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockImplementation(
        async () => locate() as never,
      );
    }
    const fixture = TestBed.createComponent(SosModalComponent);
    const element = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    return {
      element,
      async validate(typed: string) {
        const input = element.querySelector('input')!;
        input.value = typed;
        input.dispatchEvent(new Event('input'));
        await fixture.whenStable();
        element.querySelector<HTMLButtonElement>('[type=submit]')!.click();
        await fixture.whenStable();
      },
      async call() {
        // The button is missing until there is a number to dial or 112 is offered. Until then the
        // click throws, and `waitFor` tries again.
        await vi.waitFor(() => element.querySelector<HTMLButtonElement>('[type=button].button')!.click());
      },
    };
  }

  afterEach(() => {
    phone.goOnline();
    vi.useRealTimers();
  });

  // On the network even 112 goes under the name of the security post; off it, 112 is shown and
  // tracked as 112. An empty number ends in a call to 112.
  it.each([
    [true, '0199001515', 'call-security-post', 'PS-MK'],
    [true, '112', 'call-security-post', 'PS-MK'],
    [false, '0199001515', 'call-security-post', 'PS-HA'],
    [false, '112', 'call-112', '112'],
    [false, '', 'call-112', '112'],
  ])('on the network %s it calls %s', async (isOnMKNetwork, assistancePhoneNumber, label, cta) => {
    const { element, validate, call } = await open(of({ isOnMKNetwork }), of({ assistancePhoneNumber }));
    await validate('06 39 98 41 27');
    await call();

    expect(element.querySelector('.button')!.textContent).toContain(label);
    await vi.waitFor(() => expect(phone.opened).toEqual([`tel:${assistancePhoneNumber || '112'}`]));
    // The call is filed under `PS/` because the network check gave an answer, whether true or
    // false.
    expect(events).toEqual(['/SOS-numéro/ SOS-valider-numéro', `/SOS-numéro/PS/ bouton-SOS-appel-${cta}`]);
  });

  // Nobody submits the form here: the failed check alone has to bring up the button for 112. The
  // way to the settings has no entry among the failures, hence no message and an empty screen
  // name.
  it.each([
    ['the back end fails', failed, undefined, 'api-error', '/SOS-numéro/112-API-KO/'],
    ['the position is refused', NEVER, () => Promise.reject('no'), 'geoloc-error', '/SOS-numéro/pas-geoloc/'],
    ['the settings are open', NEVER, () => Promise.reject('open settings'), undefined, ''],
  ])('calls 112 at once when %s', async (_, network, locate, message, screen) => {
    const { element, call } = await open(network, NEVER, locate);
    await call();

    // No translations are loaded, so the key itself is shown. Without a message both sides are
    // undefined.
    expect(element.querySelector('.failure span')?.innerHTML).toBe(message && `pages.sos-phone-number.${message}`);
    await vi.waitFor(() => expect(phone.opened).toEqual(['tel:112']));
    expect(events).toEqual([`${screen} bouton-SOS-appel-112`]);
  });

  it('calls 112 without a network, and when the number of the post cannot be had', async () => {
    phone.goOffline();
    const offline = await open(NEVER);
    await vi.waitFor(() => expect(offline.element.querySelector('.failure')?.textContent).toContain('no-connected'));
    // `open` configures the test module again, which Angular refuses once the module has been
    // used.
    TestBed.resetTestingModule();
    phone.goOnline();

    const { element, validate, call } = await open(of({ isOnMKNetwork: true }), failed);
    await validate('+33 6 39 98 41 27');
    await call();
    expect(element.querySelector('.failure')).toBeNull();
    await vi.waitFor(() => expect(phone.opened).toEqual(['tel:112']));
  });

  // The last column tells whether the number is asked for before the wait. In the first row the
  // silent network check keeps the sheet waiting; in the second that check is answered, and
  // submitting the form starts the 5 seconds.
  it.each([
    ['the network check', NEVER, false],
    ['the number', of({ isOnMKNetwork: true }), true],
  ])('lets the driver call 112 after 5 seconds without an answer to %s', async (_, network, isAsked) => {
    // The fake clock also moves on with real time, so that waiting for the page still works.
    // Checking at 4000 ms leaves a second of slack for this.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const number = new Subject<unknown>();
    const { element, validate, call } = await open(network, number);
    if (isAsked) {
      await validate('06 39 98 41 27');
    }
    await vi.advanceTimersByTimeAsync(4000);
    expect(element.querySelector('[type=button].button')).toBeNull();
    await vi.advanceTimersByTimeAsync(1000);
    await call();
    await vi.waitFor(() => expect(phone.opened).toEqual(['tel:112']));

    if (!isAsked) {
      await validate('06 39 98 41 27');
    }
    expect(element.querySelector('[type=submit]')!.textContent).toContain('looking');
    // A Subject keeps nothing for later subscribers, so the number is sent only after the form was
    // submitted. It must still replace 112, although the driver has already called that.
    number.next({ assistancePhoneNumber: '0199001515' });
    await vi.waitFor(() => expect(element.querySelector('form')).toBeNull());
    await call();
    await vi.waitFor(() => expect(phone.opened.at(-1)).toBe('tel:0199001515'));
  });

  it('asks anew where the driver is when he comes back to the app hours later, but not right after the call', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const late = new Subject<unknown>();
    // Each request takes the next entry: one answered at once, one that is still open when the
    // driver leaves again, and one for the new place.
    const numbers = [of({ assistancePhoneNumber: '0199001515' }), late, of({ assistancePhoneNumber: '0199002020' })];
    const { element, validate, call } = await open(
      of({ isOnMKNetwork: true }),
      defer(() => numbers.shift()!),
    );
    const returnAfter = async (minutes: number) => {
      phone.sendToBackground();
      // Moves the date without firing timers. The limit is 600,000 ms: 3 minutes make 180,000 and
      // keep the number, 480 minutes make 28,800,000 and start a new check.
      vi.setSystemTime(Date.now() + minutes * 60_000);
      phone.bringToForeground();
      await vi.advanceTimersByTimeAsync(10);
    };
    await validate('06 39 98 41 27');
    await returnAfter(3);
    await call();
    await vi.waitFor(() => expect(phone.opened).toEqual(['tel:0199001515']));

    await returnAfter(480);
    // Looked up at each use, because the form was taken away and built again. What the driver
    // typed outlives the new check.
    const confirm = () => element.querySelector<HTMLButtonElement>('[type=submit]')!;
    expect(element.querySelector('input')!.value).toBe('06 39 98 41 27');
    confirm().click();
    await returnAfter(480);
    // This answers the request made before the second absence, so it must be dropped, and the form
    // must be ready to be submitted again.
    late.next({ assistancePhoneNumber: '0199001515' });
    await vi.advanceTimersByTimeAsync(10);
    confirm().click();
    await vi.waitFor(() => expect(element.querySelector('form')).toBeNull());
    await call();
    await vi.waitFor(() => expect(phone.opened.at(-1)).toBe('tel:0199002020'));
  });

  // Digits go in pairs, or in two groups of three after the first four digits: `0639 984 127`
  // fits, `06 39 984 127` mixes both and does not.
  it.each([
    ['0639984127', true],
    ['06.39.98.41.27', true],
    ['+33 (0)6 39 98 41 27', true],
    ['0033639984127', true],
    ['06 39 984 127', false],
    ['0639 984 127', true],
    ['639984127', false],
    ['+49 171 1234567', false],
  ])('takes %s: %s', async (typed, isTaken) => {
    const { element, validate } = await open(of({ isOnMKNetwork: true }));
    await validate(typed);
    // The number request stays pending, so a busy button shows that the form took the input.
    expect(element.querySelector<HTMLButtonElement>('.button')!.ariaBusy === 'true').toBe(isTaken);
  });
});
