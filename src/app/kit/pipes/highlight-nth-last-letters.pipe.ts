import { Pipe, type PipeTransform } from '@angular/core';

import { escapeHtml } from '@core/utils/escape-html';

/** HTML that gives the last letters of a text a style class of their own. */
@Pipe({ name: 'highlightNthLastLetters' })
export class HighlightNthLastLettersPipe implements PipeTransform {
  transform(text: string | null | undefined, count?: number, className?: string): string {
    if (!text || !count || count < 1 || !className || count >= text.length) {
      return escapeHtml(text ?? '');
    }
    const [start, end] = [text.slice(0, -count), text.slice(-count)].map(escapeHtml);
    return `<span>${start}</span><span class="${escapeHtml(className)}">${end}</span>`;
  }
}
