import { type MonoTypeOperatorFunction, filter, skip, takeUntil } from 'rxjs';

import type { AuthService } from './auth.service';
import { AuthenticationStatus } from './authentication-status';

/** Ends what is done for the customer when he signs out: whoever comes next hears nothing of it. */
export function untilSignedOut<T>(authService: AuthService): MonoTypeOperatorFunction<T> {
  const changes = authService.getAuthenticationStatus().pipe(skip(1)); // the first status is the present one
  return takeUntil(changes.pipe(filter((status) => status === AuthenticationStatus.NOT_CONNECTED)));
}
