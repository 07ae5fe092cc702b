/*
 * Creates a view when its input turns true and destroys it after it has slid out; `slideRoom` does
 * the movement. The last view stays in a field, so that a quick reopening can remove one that is
 * still leaving.
 */
import {
  Directive,
  type EmbeddedViewRef,
  Injector,
  TemplateRef,
  ViewContainerRef,
  afterNextRender,
  effect,
  inject,
  input,
} from '@angular/core';

import { slideRoom } from './slide-room';

const SLIDE_MS = 250;

/** Slides an element into the flow of the page and out of it: `<div *appUnfold="isOpen()">`. */
@Directive({ selector: '[appUnfold]' })
export class UnfoldDirective {
  private readonly container = inject(ViewContainerRef);
  private readonly injector = inject(Injector);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);

  readonly appUnfold = input.required<boolean>();

  private view?: EmbeddedViewRef<unknown>;

  constructor() {
    effect(() => (this.appUnfold() ? this.enter() : void this.leave()));
  }

  private enter(): void {
    if (this.view) {
      // Cancelling rejects the promises that `slideRoom` awaits, which ends the older slide.
      elementOf(this.view)
        .getAnimations()
        .forEach((leaving) => leaving.cancel());
      this.view.destroy();
    }
    const view = this.container.createEmbeddedView(this.template);
    this.view = view;
    // The element must be rendered before it can be measured; an effect has no injection context,
    // hence the injector.
    afterNextRender(() => void slideRoom(elementOf(view), true, SLIDE_MS), { injector: this.injector });
  }

  /** While the element slides out, it no longer changes and takes no taps. */
  private async leave(): Promise<void> {
    // A local constant, because the field may hold a newer view after the wait.
    const { view } = this;
    if (view) {
      view.detach();
      elementOf(view).inert = true;
      await slideRoom(elementOf(view), false, SLIDE_MS);
      view.destroy();
    }
  }
}

/**
 * Only the first root node slides, so the template needs a single element.
 */
const elementOf = (view: EmbeddedViewRef<unknown>): HTMLElement => view.rootNodes[0] as HTMLElement;
