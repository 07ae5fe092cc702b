import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

import { PageComponent } from '@kit/page/page.component';

/** Leads from the debug menu to the tabs, without signing anybody out. */
@Component({
  selector: 'app-authentication-test',
  imports: [PageComponent, RouterLink],
  template: `
    <app-page heading="Authentification">
      <div class="blocks">
        <button type="button" class="button" routerLink="/">Deconnexion du mode invité</button>
      </div>
    </app-page>
  `,
})
export default class AuthenticationTestPage {}
