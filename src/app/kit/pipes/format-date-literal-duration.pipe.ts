import { Pipe, type PipeTransform } from '@angular/core';

/** Hours of charging as "1h 30m 0s". */
@Pipe({ name: 'formatDateLiteralDuration' })
export class FormatDateLiteralDurationPipe implements PipeTransform {
  transform(hours: number | null | undefined): string {
    if (!hours) {
      return '-';
    }
    // 1.2 h is 4319.999… s in floating point.
    const total = Math.floor(hours * 3600 + 1e-6);
    const [h, m, s] = [Math.floor(total / 3600), Math.floor(total / 60) % 60, total % 60];
    return `${h ? `${h}h ` : ''}${h || m ? `${m}m ` : ''}${s}s`;
  }
}
