import type { Routes } from '@angular/router';

/** Builds for customers have no trial pages. */
export const trialRoutes: Routes = [];
