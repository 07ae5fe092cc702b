/*
 * Cuts off fractions of a minute instead of rounding them.
 */
import { Pipe, type PipeTransform } from '@angular/core';

/** Minutes as "59 min" or "1h05". */
@Pipe({ name: 'formatDuration' })
export class FormatDurationPipe implements PipeTransform {
  transform(value: number | string | null | undefined, mode?: 'full'): string {
    // `NaN` stands in for null because `Number(null)` would be 0; `Math.max` passes it on.
    const minutes = Math.max(0, Number(value ?? NaN));
    if (isNaN(minutes)) {
      return '0';
    }
    if (minutes < 60) {
      return minutes > 0 && minutes < 1 ? '< 1 min' : `${Math.floor(minutes)} min`;
    }
    // 125.7 leaves 5.7, which becomes "05" in "2h05".
    const rest = String(Math.floor(minutes % 60)).padStart(2, '0');
    return `${Math.floor(minutes / 60)}h${rest}${mode === 'full' ? ' min' : ''}`;
  }
}
