/*
 * Ties a textarea to the text model in both directions and counts its characters below. Focus sets
 * isActive and then scrolls the surrounding ion-content to its end. Nothing here sets isActive
 * back, so leaving the field does not undo it.
 */
import { Component, ElementRef, Injector, afterNextRender, inject, input, model, signal } from '@angular/core';

const SCROLL_MS = 500;

/** A field for a driver's comment. Once it has had the focus, the page leaves room for the keyboard below it. */
@Component({
  selector: 'app-comment',
  template: `
    <textarea
      #field
      rows="6"
      maxlength="500"
      [attr.aria-label]="placeholder()"
      [placeholder]="placeholder()"
      [value]="text()"
      (input)="text.set(field.value)"
      (focus)="makeRoom()"
    ></textarea>
    <p class="soft">{{ text().length }}{{ limit() }}</p>
  `,
  styles: `
    :host {
      display: block;
    }
    textarea {
      display: block;
      width: 100%;
      min-height: 156px;
      padding: 12px 16px;
      border: 1px solid var(--ion-border-color);
      border-radius: var(--pelm-radius);
      background: #fff;
      color: inherit;
      font: inherit;
      resize: none;
      field-sizing: content;

      &::placeholder {
        color: var(--pelm-soft);
        opacity: 1;
      }
    }
    p {
      margin-top: 4px;
      text-align: right;
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class CommentComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly text = model.required<string>();
  readonly placeholder = input.required<string>();
  /** The text that follows the number of characters. */
  readonly limit = input.required<string>();

  readonly isActive = signal(false);

  /**
   * The flag is set first and the scroll waits for the next render, so that it aims at the end of
   * the page as it is after the flag has taken effect. Outside an ion-content, closest finds null
   * and nothing scrolls.
   */
  protected makeRoom(): void {
    this.isActive.set(true);
    afterNextRender(() => void this.element.closest('ion-content')?.scrollToBottom(SCROLL_MS), {
      injector: this.injector,
    });
  }
}
