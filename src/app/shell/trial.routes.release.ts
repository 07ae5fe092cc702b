import type { Routes } from '@angular/router';

/** None for customers. */
export const trialRoutes: Routes = [];
