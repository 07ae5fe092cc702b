/*
 * Renders the menu with the French texts and compares what the toll column says for a price, a
 * free road and an unknown price.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

import texts from '../../../../assets/i18n/fr.json';
import { AlternateRoutesMenuComponent } from './alternate-routes-menu.component';

// Angular brings only English locale data by default, so French formats must be registered before
// anything is rendered.
registerLocaleData(localeFr);

it('tells a free route from one whose price is not known', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(AlternateRoutesMenuComponent);
  const route = { distance: 232_400, duration: 139 };
  const menuItems = [38.6, 0, null].map((tollAmount) => ({ ...route, tollAmount }));
  fixture.componentRef.setInput('menuItems', menuItems);
  await fixture.whenStable();
  // French prices can hold no-break spaces and the template adds line breaks. The pattern matches
  // both, so the comparison sees plain single spaces.
  const tolls = [...(fixture.nativeElement as HTMLElement).querySelectorAll('.toll')].map(({ textContent }) =>
    textContent.replace(/\s+/g, ' ').trim(),
  );
  expect(tolls).toEqual(['38,60 €', 'Pas de péage', '--']);
});
