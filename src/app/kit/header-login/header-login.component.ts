import { Component } from '@angular/core';

import { PelmLogoComponent } from '@kit/pelm-logo/pelm-logo.component';

/** The orange top of the login and information pages. */
@Component({
  selector: 'app-header-login',
  imports: [PelmLogoComponent],
  template: `
    <img class="wave" src="/assets/images/header/wave.svg" alt="" />
    <app-pelm-logo />
  `,
  styleUrl: './header-login.component.scss',
})
export class HeaderLoginComponent {}
