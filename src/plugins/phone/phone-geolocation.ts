/*
 * Offers the browser's geolocation calls on top of the simulated phone. Single requests and
 * watches both end in answer, which reads the phone's state at that moment. A watch is a listener
 * to the phone's change event, kept under its number until it is cleared.
 */
import { phone } from './phone';

const PERMISSION_DENIED = 1;
const POSITION_UNAVAILABLE = 2;
const TIMEOUT = 3;

/** The simulated phone's position, in the form in which a browser gives it. */
class PhoneGeolocation implements Geolocation {
  private readonly watches = new Map<number, () => void>();
  private lastWatch = 0;

  getCurrentPosition(success: PositionCallback, failure?: PositionErrorCallback | null): void {
    // The timer lets this call return before a callback runs.
    setTimeout(() => this.answer(success, failure));
  }

  watchPosition(success: PositionCallback, failure?: PositionErrorCallback | null): number {
    const watch = ++this.lastWatch;
    this.watches.set(
      watch,
      phone.listen('Geolocation', 'change', () => this.answer(success, failure)),
    );
    // A watch that is cleared before its first answer gets none.
    setTimeout(() => this.watches.has(watch) && this.answer(success, failure));
    return watch;
  }

  clearWatch(watch: number): void {
    this.watches.get(watch)?.();
    this.watches.delete(watch);
  }

  private answer(success: PositionCallback, failure?: PositionErrorCallback | null): void {
    // Asking can settle an open permission, which emits the change event and answers the watches
    // from within this call. The state is set before that event, so the nested call does not ask
    // again.
    if (phone.ask('location') === 'denied') {
      failure?.(positionError(PERMISSION_DENIED, 'User denied Geolocation'));
    } else if (!phone.switches.location) {
      failure?.(positionError(POSITION_UNAVAILABLE, 'Location services are off'));
    } else if (phone.position) {
      success({ ...phone.position, timestamp: Date.now() });
    } else {
      failure?.(positionError(TIMEOUT, 'Timeout expired'));
    }
  }
}

function positionError(code: number, message: string): GeolocationPositionError {
  return { code, message, PERMISSION_DENIED, POSITION_UNAVAILABLE, TIMEOUT };
}

export const phoneGeolocation = new PhoneGeolocation();
