import { Pipe, type PipeTransform } from '@angular/core';

/** Replaces the middle of an IBAN with twenty x. */
@Pipe({ name: 'formatIban' })
export class FormatIbanPipe implements PipeTransform {
  transform<T extends string | null | undefined>(iban: T): T | string {
    return iban && `${iban.slice(0, 4)}${'x'.repeat(20)}${iban.slice(24)}`;
  }
}
