import { Component, inject } from '@angular/core';

import { WebsiteLinks } from '@core/config/website-links';
import { DATA_PROTECTION_MAILBOX } from '@core/environment/environment.tokens';

/** The terms of use, in French only: the binding text is not translated. */
@Component({
  selector: 'app-tos-content',
  templateUrl: './tos-content.component.html',
  styleUrl: './tos-content.component.scss',
  host: { lang: 'fr' },
})
export class TosContentComponent {
  protected readonly dataProtectionMailbox = inject(DATA_PROTECTION_MAILBOX);
  protected readonly personalDataPolicy = inject(WebsiteLinks).personalDataPolicy;
}
