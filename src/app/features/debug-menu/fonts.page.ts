import { Component } from '@angular/core';

import { PageComponent } from '@kit/page/page.component';

/** The faces of the one font. */
@Component({
  selector: 'app-fonts',
  imports: [PageComponent],
  template: `
    <app-page heading="Fonts">
      <div class="blocks">
        <h1>Test h1 NotoSans bold</h1>
        <h2>Test h2 NotoSans</h2>
        <h3>Test h3 NotoSans</h3>
        <h4>Test h4 NotoSans</h4>
        <b>Test b NotoSans</b>
        <strong>Test strong NotoSans</strong>
        <i>Test i NotoSans</i>
        <p>Regular NotoSans Regular</p>
        <p class="condensed-font">NotoSans condensed</p>
        <p class="condensed-semi-bold-font">NotoSans condensed semi bold</p>
        <p class="bold-font">NotoSans bold</p>
        <p class="italic-font">NotoSans italic</p>
        <p class="black-font">NotoSans black</p>
      </div>
    </app-page>
  `,
  styles: `
    .condensed-font {
      font-stretch: 75%;
    }
    .condensed-semi-bold-font {
      font-stretch: 87.5%;
      font-weight: 700;
    }
    .bold-font {
      font-weight: 700;
    }
    .italic-font {
      font-style: italic;
    }
    .black-font {
      font-weight: 900;
    }
  `,
})
export default class FontsPage {}
