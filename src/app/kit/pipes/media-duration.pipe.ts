/*
 * Rounds to a whole second before splitting, so that 59.6 carries over to "1:00".
 */
import { Pipe, type PipeTransform } from '@angular/core';

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** A position in seconds as "2:05" or "01:02:03". */
@Pipe({ name: 'mediaDuration' })
export class MediaDurationPipe implements PipeTransform {
  transform(seconds: number | null | undefined, separator = ':'): string {
    const total = Math.round(seconds || 0);
    const [h, m, s] = [Math.floor(total / 3600), Math.floor(total / 60) % 60, total % 60];
    // Minutes are padded only behind hours: 605 gives "10:05", 3723 gives "01:02:03".
    return [...(h ? [twoDigits(h), twoDigits(m)] : [m]), twoDigits(s)].join(separator);
  }
}
