/*
 * Runs two set-up calls before Angular bootstraps the root component; when the bootstrap rejects,
 * the error goes to the failure screen.
 */
import { bootstrapApplication } from '@angular/platform-browser';

import { nameModals } from './app/kit/name-modals';
import { AppComponent } from './app/shell/app.component';
import { appConfig } from './app/shell/app.config';
import { tellFailedStart } from './failed-start';
import { followTextSize } from './text-size';

nameModals();
followTextSize();

bootstrapApplication(AppComponent, appConfig).catch(tellFailedStart);
