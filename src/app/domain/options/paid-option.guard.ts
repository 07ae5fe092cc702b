import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { type Observable, catchError, firstValueFrom, of } from 'rxjs';

/** Leads users who may not see a page of a paid option back to the account, or to the home tab. */
export const paidOptionGuard =
  (mayEnter: () => Observable<boolean>): CanActivateFn =>
  async (_, { url }) => {
    const router = inject(Router);
    const isOpen = await firstValueFrom(mayEnter().pipe(catchError(() => of(false))));
    return isOpen || router.parseUrl(getGuardFallBackUrl(url));
  };

const getGuardFallBackUrl = (url: string): string =>
  url.startsWith('/tabs/home/account') ? '/tabs/home/account' : '/tabs/home';
