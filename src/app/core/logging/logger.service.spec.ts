/*
 * Checks what LoggerService hands to telemetry and to the console, with mocks in place of both.
 * Each test gets new telemetry mocks and a logger outside production; the production case builds a
 * second logger over the same mocks. The cases cover how details become an exception and a text,
 * which records stay off the console, and that secrets are masked on both ways out.
 */
import { TestBed } from '@angular/core/testing';

import { PRODUCTION } from '@core/environment/environment.tokens';

import { AppInsightsService } from './app-insights.service';
import { expected } from './expected';
import { LoggerService } from './logger.service';

describe('LoggerService', () => {
  const first = new Error('first');
  const second = new Error('second');
  let telemetry: Record<'logError' | 'logWarning' | 'logInformation' | 'logVerbose', ReturnType<typeof vi.fn>>;
  let logger: LoggerService;

  const start = (production: boolean): void => {
    // The reset is needed because a testing module cannot be configured again once something has
    // been injected from it.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: PRODUCTION, useValue: production },
        { provide: AppInsightsService, useValue: telemetry },
      ],
    });
    logger = TestBed.inject(LoggerService);
  };

  beforeEach(() => {
    // Assigned before `start`, which reads the variable when it provides the mocks.
    telemetry = { logError: vi.fn(), logWarning: vi.fn(), logInformation: vi.fn(), logVerbose: vi.fn() };
    start(false);
    for (const method of ['error', 'warn', 'info', 'log'] as const) {
      vi.spyOn(console, method).mockImplementation(() => {});
    }
  });

  afterEach(() => vi.restoreAllMocks());

  // An Error among the details replaces the first argument as the exception. The other details are
  // joined with spaces and trimmed at the ends: `{ stop: 1 }`, 12 and ' end ' give '{"stop":1} 12
  // end', whose double space is the joining one plus the text's own.
  it.each([
    { details: ['only a text'], exception: null, message: 'only a text' },
    { details: [null, 'a text'], exception: null, message: 'a text' },
    { details: [first, 'a text', second], exception: second, message: 'a text' },
    { details: [first, { stop: 1 }, 12, ' end '], exception: first, message: '{"stop":1} 12  end' },
  ])('records the error $details', ({ details: [error, ...others], exception, message }) => {
    logger.error(error, ...others);

    expect(telemetry.logError).toHaveBeenCalledExactlyOnceWith(exception, { message, routeUrl: '/' });
  });

  it('records the text alone below the error level', () => {
    // Errors add nothing to the text, so this leaves 'a text' and the next call an empty message.
    logger.warn(first, 'a text', second);
    logger.info(first);
    logger.debug('a', 1);

    expect(telemetry.logWarning).toHaveBeenCalledExactlyOnceWith('a text', { routeUrl: '/' });
    expect(telemetry.logInformation).toHaveBeenCalledExactlyOnceWith('', { routeUrl: '/' });
    expect(telemetry.logVerbose).toHaveBeenCalledExactlyOnceWith('a 1', { routeUrl: '/' });
    // The console gets the error itself, though telemetry was told an empty text.
    expect(console.info).toHaveBeenCalledExactlyOnceWith(first);
  });

  it('tells telemetry alone of what fails in a healthy run too', () => {
    // The mark belongs to this very object; `second` has none and is the one that reaches the
    // console.
    logger.error(expected(first), 'a text');
    logger.error(second);

    expect(telemetry.logError).toHaveBeenCalledWith(first, { message: 'a text', routeUrl: '/' });
    expect(console.error).toHaveBeenCalledExactlyOnceWith(second);
  });

  it('survives a record that refers to itself', () => {
    const circular: Record<string, unknown> = {};
    // JSON.stringify throws on such a record, and logging must not fail the code that logs.
    circular['self'] = circular;

    expect(() => logger.info('before', circular)).not.toThrow();
  });

  it('leaves the console alone in production', () => {
    // Replaces the logger that beforeEach built outside production.
    start(true);

    logger.error(first);

    expect(console.error).not.toHaveBeenCalled();
    expect(telemetry.logError).toHaveBeenCalledOnce();
  });

  // The same secret hides in each row in another form: behind percent escapes, in JSON nested
  // within JSON, as a path segment or as a field of an Error.
  it.each([
    ['an address', 'https://map.test/a?access_token=s3cret.x-y_z&limit=5'],
    ['an escaped address', 'https://login.test/?next=%2F%3Faccess_token%3Ds3cret'],
    ['the address of a web site', 'Unable to open (https://preferences.test/?token=s3cret)'],
    ['a header', 'Authorization: Bearer s3cret=='],
    ['a record', { answer: { accessToken: 's3cret', url: '/?id_token_hint=s3cret' } }],
    ['a JSON text', JSON.stringify({ body: JSON.stringify({ refresh_token: 's3cret' }) })],
    ['a search for a place', 'https://map.test/geocoding/v5/mapbox.places/s3cret.json?limit=5'],
    ['an address with a position', 'https://back-end.test/assistance-phone-number/47.024/4.839/s3cret'],
    ['an error', Object.assign(new Error('refused: Bearer s3cret'), { access_token: 's3cret' })],
  ])('masks the secret in %s', (_, detail) => {
    // Passed twice, as the error and as a further detail, so that both the exception and the text
    // are examined.
    logger.error(detail, detail);

    const [exception, properties] = telemetry.logError.mock.lastCall!;
    const [onConsole] = vi.mocked(console.error).mock.lastCall!;
    for (const told of [exception, properties, onConsole]) {
      // JSON.stringify shows only the enumerable fields of an Error, here `access_token`. The
      // stack, which repeats the message, has to be added by hand.
      const text = told instanceof Error ? `${told.stack} ${JSON.stringify(told)}` : JSON.stringify(told);
      expect(text).not.toContain('s3cret');
    }
    // Without this, a logger that dropped the detail altogether would pass. An Error's message is
    // not enumerable, so it is read directly.
    expect(JSON.stringify([onConsole?.message ?? onConsole])).toContain('***');
  });
});
