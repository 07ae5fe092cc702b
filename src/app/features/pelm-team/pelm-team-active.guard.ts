/*
 * Decides on entry from the membership already known, and asks for it under a loading indicator
 * only when it is not.
 */
import { Injectable, inject } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { LoadingService } from '@core/overlays/loading.service';
import { ProfileService } from '@domain/customer/profile.service';

/** Lets members of the loyalty club in, and sends everybody else home. */
@Injectable({ providedIn: 'root' })
export class PelmTeamActiveGuard implements CanActivate {
  private readonly loadingService = inject(LoadingService);
  private readonly profileService = inject(ProfileService);
  private readonly router = inject(Router);

  async canActivate(): Promise<true | UrlTree> {
    const isKnownMember = await firstValueFrom(this.profileService.deprecatedIsPelmTeamActive());
    // Only null or undefined leads to the check; a known false is final and costs no request.
    const isMember =
      isKnownMember ?? (await this.loadingService.cover(() => this.profileService.checkPelmTeamActive()));
    // Returning a UrlTree makes the router redirect, where a plain false would just cancel the
    // navigation.
    return isMember || this.router.parseUrl('/');
  }
}
