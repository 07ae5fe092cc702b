import { Pipe, type PipeTransform } from '@angular/core';

/** Metres as whole kilometres from 1000 on, as whole metres below. */
@Pipe({ name: 'formatDistance' })
export class FormatDistancePipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    const metres = parseFloat(`${value || ''}`);
    if (isNaN(metres)) {
      return '';
    }
    return metres >= 1000 ? `${Math.round(metres / 1000)} km` : `${Math.round(metres)} m`;
  }
}
