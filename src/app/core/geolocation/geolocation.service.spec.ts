/*
 * Runs the geolocation service against a simulated phone, the shared `phone` object, whose
 * permissions, switches and position the tests set. A stub answers the alerts with `choice`, and
 * `trackingEvent` shows which prompts appeared and how they were answered. The tests go through
 * the prompts on each platform, the request for a position, the return from the settings, and the
 * start and end of a watch. The phone has to be prepared before `startOn`, because the service
 * works from the diagnosis it took last.
 */
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';

import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { phone, type PhonePlatform } from '@plugins/phone/phone';

import { GeolocationService } from './geolocation.service';

describe('GeolocationService', () => {
  const logger = { warn: vi.fn(), error: vi.fn() };
  let alerts: string[];
  let choice: string;

  /** The user answers each alert with `choice`. */
  const alertController = {
    create: async ({ header }: { header: string }) => ({
      present: async () => void alerts.push(header),
      // Read when the alert is dismissed, so a test can still change `choice` after the service
      // has started.
      onDidDismiss: async () => ({ role: choice }),
    }),
  };

  // Sets the platform before injecting the service, whose constructor already takes a diagnosis.
  // The second diagnosis is awaited, so a status is stored by the time the test goes on.
  async function startOn(platform: PhonePlatform): Promise<GeolocationService> {
    Object.assign(phone, { platform });
    TestBed.inject(DeviceService).deviceInfo = { platform };
    const service = TestBed.inject(GeolocationService);
    await service.locationDiagnostic();
    return service;
  }

  // The phone outlives a single test, so whatever a test may have changed on it is put back here.
  beforeEach(() => {
    alerts = [];
    choice = 'confirm';
    phone.opened.length = 0;
    phone.failing.clear();
    phone.allow('location');
    phone.allow('accuracy');
    phone.turnOn('location');
    phone.moveTo(47, 5);
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertController, useValue: alertController },
        { provide: LoggerService, useValue: logger },
      ],
    });
  });

  const AUTHORIZATION = 'requestLocationAuthorization';
  const SETTINGS = 'openAppSettingsPage';
  const SERVICES = 'openLocationServiceSettingsPage';

  // what the phone is like, how the user answers an alert, the outcome, and the prompts with their answers
  it.each<[PhonePlatform, string, () => void, string, unknown, string[]]>([
    ['web', 'refused', () => phone.refuse('location'), '', true, []],
    ['ios', 'ready', () => {}, '', true, []],
    ['ios', 'asked, allows', () => phone.forget('location'), '', true, [AUTHORIZATION, 'accepted']],
    ['ios', 'asked, refuses', () => phone.forget('location', 'denied'), '', false, [AUTHORIZATION, 'rejected']],
    ['ios', 'refused', () => phone.refuse('location'), 'cancel', false, [SETTINGS, 'rejected']],
    ['ios', 'refused', () => phone.refuse('location'), 'backdrop', false, [SETTINGS, 'rejected']],
    ['ios', 'refused', () => phone.refuse('location'), 'confirm', 'open settings', [SETTINGS, 'accepted']],
    ['ios', 'off', () => phone.turnOff('location'), 'cancel', undefined, [SERVICES, 'rejected']],
    ['ios', 'off', () => phone.turnOff('location'), 'confirm', 'open settings', [SERVICES, 'accepted', 'accepted']],
    ['android', 'asked, allows', () => phone.forget('location'), '', true, [AUTHORIZATION, 'accepted']],
    ['android', 'asked, refuses', () => phone.forget('location', 'denied'), '', false, [AUTHORIZATION, 'rejected']],
    ['android', 'refused for good', () => phone.refuse('location'), 'cancel', false, [SETTINGS, 'rejected']],
    ['android', 'off', () => phone.turnOff('location'), '', true, [SERVICES, 'accepted']],
    [
      'android',
      'off, stays off',
      () => (phone.turnOff('location'), phone.refuse('accuracy')),
      '',
      false,
      [SERVICES, 'rejected'],
    ],
  ])('on %s (%s) goes through the prompts', async (platform, _, prepare, answer, outcome, prompts) => {
    prepare();
    choice = answer;
    const service = await startOn(platform);
    const seen: string[] = [];
    // A screen event adds the prompt's name, an answer just the choice. With location off on iOS,
    // 'accepted' appears twice: once for the alert, once for the accuracy request that follows.
    service.trackingEvent.subscribe((event) => seen.push(event.type === 'screen' ? event.screen : event.userChoice));
    // Turns a rejection into a plain value, so one table covers both outcomes: `undefined` stands
    // for the rejection without a reason after a declined alert, 'open settings' for
    // `OPEN_SETTINGS`.
    const result = await service.resolveProblems(true).catch((reason: unknown) => reason);
    expect(result).toBe(outcome);
    expect(seen).toEqual(prompts);
  });

  it('answers when all is allowed and switched on, yet no position can be had', async () => {
    const service = await startOn('ios');
    // `locationDiagnostic` returns the very object that the service stores, so this changes the
    // status that `resolveProblems` reads next.
    Object.assign(await service.locationDiagnostic(), { locationAvailable: false });
    await expect(service.resolveProblems(true)).resolves.toBe(true);
  });

  it('asks for the position alone when it may not prompt', async () => {
    phone.refuse('location');
    const service = await startOn('ios');
    // Nothing is checked beforehand, so the refusal comes from the position request itself; code 1
    // is the standard one for a denied permission.
    await expect(service.getCurrentPosition(false)).rejects.toMatchObject({ code: 1 });
    expect(alerts).toEqual([]);
    // Now the prompt appears and is declined, so `getCurrentPosition` rejects with its own text
    // and makes no request.
    choice = 'cancel';
    await expect(service.getCurrentPosition()).rejects.toContain('Unable to perform');
  });

  it('sees that the user came back from the settings', async () => {
    phone.refuse('location');
    const service = await startOn('ios');
    await expect(service.resolveProblems(true)).rejects.toBe('open settings');
    expect(phone.opened).toEqual(['settings:app']);
    phone.sendToBackground();
    phone.permissions.location = 'granted';
    phone.bringToForeground();
    // Nothing awaits the diagnosis that the return to the foreground sets off, so the check is
    // repeated until the new status is stored.
    await vi.waitFor(() => expect(service.resolveProblems(true)).resolves.toBe(true));
    expect((await service.getCurrentPosition()).coords).toMatchObject({ latitude: 47, longitude: 5 });
  });

  it('watches the position once at a time', async () => {
    const service = await startOn('web');
    const latitudes: number[] = [];
    service.positionReceived.subscribe(({ coords }) => latitudes.push(coords.latitude));
    // Not awaited, so the second call meets a watch that is still starting. If both stayed alive,
    // 48 would arrive twice.
    void service.watchPosition();
    await service.watchPosition();
    phone.moveTo(48, 5);
    expect(await service.clearWatch()).toBe(true);
    phone.moveTo(49, 5);
    expect(latitudes).toEqual([48]);
    expect(await service.clearWatch()).toBe(false);
  });

  it('ends a watch that has not started yet', async () => {
    const service = await startOn('web');
    const received = vi.fn();
    service.positionReceived.subscribe(received);
    // The promise is kept, not awaited, so that `clearWatch` is called before the watch has its
    // id.
    const started = service.watchPosition();
    expect(await service.clearWatch()).toBe(true);
    await started;
    phone.moveTo(48, 5);
    expect(received).not.toHaveBeenCalled();
  });
});
