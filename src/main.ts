import { bootstrapApplication } from '@angular/platform-browser';

import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { nameModals } from './app/common/name-modals';
import { registerIcons } from './app/core/icons/register-icons';
import { tellFailedStart } from './failed-start';

registerIcons();
nameModals();

bootstrapApplication(AppComponent, appConfig).catch(tellFailedStart);
