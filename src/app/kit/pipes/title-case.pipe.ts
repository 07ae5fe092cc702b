import { Pipe, type PipeTransform } from '@angular/core';

/** Each word with one capital letter. The framework's own pipe would bring long tables of letters into the first load. */
@Pipe({ name: 'titlecase' })
export class TitleCasePipe implements PipeTransform {
  transform(text: string): string {
    return text.replace(/\p{L}+/gu, ([first, ...rest]) => first.toUpperCase() + rest.join('').toLowerCase());
  }
}
