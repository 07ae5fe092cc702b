/*
 * Maps the empty child path to the onboarding page, as a default export.
 */
import type { Routes } from '@angular/router';

import { OnboardingPage } from './onboarding.page';

export default [{ path: '', component: OnboardingPage }] satisfies Routes;
