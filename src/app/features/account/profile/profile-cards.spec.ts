/*
 * Renders the real cards with their inputs and compares what the page's elements show with short
 * texts. Each case goes through the same steps: services are replaced by empty objects, inputs are
 * bound, and rows, buttons and placeholders are read from the DOM. No button is clicked, so the
 * empty services are enough.
 */
import { type Type, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

import { ProfileActionService } from '../profile-action.service';
import { AddressComponent } from './address.component';
import { BankingInfoComponent } from './banking-info.component';
import { InfosComponent } from './infos.component';

/**
 * The null type checks that a company's row stays without a value.
 */
const companyInfo = { entityType: null, name: 'Garonne', siret: '939' };
const personalInfo = { firstname: 'Camille', lastname: 'Marchand' };
const iban = 'FR76300990051220418376439185';
const masked = 'FR76xxxxxxxxxxxxxxxxxxxx9185';

// The columns are the title, the component, its inputs, the expected rows and the number of edit
// buttons.
it.each<[string, Type<unknown>, Record<string, unknown>, string[], number]>([
  [
    'a company by its own names',
    InfosComponent,
    { profile: { customerIdentifier: '7', isPro: true, companyInfo, personalInfo } },
    ['customer-identifier 7', 'entity-type', 'company-name Garonne', 'siret 939'],
    0,
  ],
  [
    'a company that says nothing of itself',
    InfosComponent,
    { profile: { customerIdentifier: '7', isPro: true, companyInfo: null, personalInfo } },
    ['customer-identifier 7'],
    0,
  ],
  [
    'a birth date with a time in local time',
    InfosComponent,
    { profile: { personalInfo: { ...personalInfo, dateOfBirth: new Date(1980, 4, 6).toISOString() } } },
    ['lastname Marchand', 'firstname Camille', 'date-of-birth 06/05/1980'],
    0,
  ],
  [
    'an address from the door to the town',
    AddressComponent,
    { address: { line1: '12 rue', line2: 'B4', line3: 'Les Pins', line4: '', city: 'Lyon', country: null } },
    ['line2 B4', 'line3 Les Pins', 'line1 12 rue', 'city Lyon'],
    1,
  ],
  ['no address yet', AddressComponent, { address: null }, [], 0],
  [
    'all accounts, masked',
    BankingInfoComponent,
    { bankingInfo: [{ iban }, { iban }], emspIbanPaymentInfos: [{ value: iban }] },
    [`telepeage ${masked} ${masked}`, `electric ${masked}`],
    2,
  ],
  [
    'a pass that no account pays for, when the profile failed',
    BankingInfoComponent,
    { emspIbanPaymentInfos: [], serviceUnavailable: true },
    ['electric'],
    0,
  ],
])('shows %s', async (_, component, inputs, rows, edits) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: PelmWebsitesLinksService, useValue: {} },
      { provide: ProfileActionService, useValue: {} },
      { provide: TrackingService, useValue: {} },
    ],
  });
  // Inputs that a case leaves out are not bound and keep their defaults.
  const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
  const fixture = TestBed.createComponent(component, { bindings });
  await fixture.whenStable();
  const card = fixture.nativeElement as HTMLElement;
  // With no translations loaded, a label shows its key, of which the last part is kept:
  // 'pages.profile.components.address.line2' with the value 'B4' reads 'line2 B4'. The split
  // applies to values too, so test values must not contain dots.
  const shown = [...card.querySelectorAll('dl > div')].map((row) =>
    [...row.querySelectorAll('dt, dd')].map(({ textContent }) => textContent.trim().split('.').at(-1)).join(' '),
  );
  // A row with an empty value ends in a space, which is trimmed: 'entity-type ' becomes
  // 'entity-type'.
  expect(shown.map((row) => row.trim())).toEqual(rows);
  expect(card.querySelectorAll('button')).toHaveLength(edits);
  // Placeholders are expected exactly where no rows are.
  expect(!!card.querySelector('app-skeleton-block')).toBe(!rows.length);
});
