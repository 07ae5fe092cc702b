/*
 * Describes the customer as rows of a card that has no edit button. The profile passes through one
 * function that puts the identifier first and then picks the company's or the person's facts. Some
 * facts keep their row when empty and others lose it, depending on which row helper they go
 * through.
 */
import { Component, computed, input } from '@angular/core';
import { format, isValid, parseISO } from 'date-fns';

import type { Profile } from '@domain/customer/profile';

import { ProfileCardComponent } from './profile-card.component';
import { type ProfileRow, rowsOf, rowsOfKnown } from './profile-row';

/** The card that tells who the customer is: a person or a company. */
@Component({
  selector: 'app-infos',
  imports: [ProfileCardComponent],
  template: `
    <app-profile-card
      heading="pages.profile.components.infos.card-title"
      [placeholderCount]="3"
      [rows]="rows()"
      [serviceUnavailable]="serviceUnavailable()"
    />
  `,
})
export class InfosComponent {
  readonly profile = input<Profile | null>();
  readonly serviceUnavailable = input(false);

  protected readonly rows = computed(() => {
    const profile = this.profile();
    return profile ? describe(profile) : undefined;
  });
}

function describe(profile: Profile): ProfileRow[] {
  const identifier = rowsOfKnown([['pages.profile.components.infos.customer-identifier', profile.customerIdentifier]]);
  // The flag alone decides: a company without company details gets no personal rows in their
  // place, even if the profile has them.
  return [...identifier, ...(profile.isPro ? describeCompany(profile) : describePerson(profile))];
}

function describeCompany({ companyInfo }: Profile): ProfileRow[] {
  return companyInfo
    ? rowsOf([
        ['pages.profile.components.infos.entity-type', companyInfo.entityType],
        ['pages.profile.components.infos.company-name', companyInfo.name],
        ['pages.profile.components.infos.siret', companyInfo.siret],
      ])
    : [];
}

function describePerson({ personalInfo }: Profile): ProfileRow[] {
  return personalInfo
    ? [
        ...rowsOf([
          ['pages.profile.components.infos.lastname', personalInfo.lastname, 'short'],
          ['pages.profile.components.infos.firstname', personalInfo.firstname, 'short'],
        ]),
        ...rowsOfKnown([['pages.profile.components.infos.date-of-birth', formatDay(personalInfo.dateOfBirth)]]),
      ]
    : [];
}

/**
 * A missing date becomes '', which parses to an invalid day, and the undefined result drops the
 * row. The day is that of the device's time zone: 1980-05-05T22:00:00Z is 06/05/1980 two hours
 * ahead of UTC.
 */
function formatDay(date = ''): string | undefined {
  const day = parseISO(date);
  return isValid(day) ? format(day, 'dd/MM/yyyy') : undefined;
}
