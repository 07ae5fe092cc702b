import {
  Directive,
  type EmbeddedViewRef,
  type ResourceRef,
  TemplateRef,
  ViewContainerRef,
  type ViewRef,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';

import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';

export interface LoadedContext<T> {
  $implicit: T;
}

type Look = 'loading' | 'empty' | 'failed' | 'content';

/**
 * Shows what a resource has loaded, or that it is loading, empty or failed: `<ul *appLoaded="travels; let travels;
 * loading: skeletons; empty: nothing">`. A failure offers to try again and leaves the last value in sight. Null and an
 * empty list count as empty.
 */
@Directive({ selector: '[appLoaded]' })
export class LoadedDirective<T> {
  private readonly container = inject(ViewContainerRef);
  private readonly content = inject<TemplateRef<LoadedContext<NonNullable<T>>>>(TemplateRef);

  readonly appLoaded = input.required<ResourceRef<T>>();
  readonly appLoadedLoading = input.required<TemplateRef<unknown>>();
  readonly appLoadedEmpty = input<TemplateRef<unknown>>();

  /** The resource's value; after a failure, the last value stays until there is a newer one. */
  private readonly value = linkedSignal<{ status: string; value?: T }, T | undefined>({
    source: () => {
      const resource = this.appLoaded();
      return { status: resource.status(), value: resource.hasValue() ? resource.value() : undefined };
    },
    computation: ({ status, value }, previous) =>
      value === undefined && (status === 'error' || status === 'reloading') ? previous?.value : value,
  });
  private readonly looks = computed<Look[]>(
    () => {
      const value = this.value();
      const failed: Look[] = this.appLoaded().status() === 'error' ? ['failed'] : [];
      if (value === undefined) {
        return failed.length ? failed : ['loading'];
      }
      const isEmpty = value === null || (Array.isArray(value) && !value.length);
      return [...failed, isEmpty ? 'empty' : 'content'];
    },
    { equal: (a, b) => a.join() === b.join() },
  );
  private readonly views = new Map<Look, ViewRef>();

  constructor() {
    effect(() => {
      const looks = this.looks();
      untracked(() => this.show(looks));
    });
    effect(() => {
      const [value, content] = [this.value(), this.views.get('content')];
      if (value !== undefined && value !== null && content) {
        (content as EmbeddedViewRef<LoadedContext<T>>).context.$implicit = value;
        content.markForCheck();
      }
    });
  }

  /** Tells the compiler that the template's variable has the type of the resource's value. */
  static ngTemplateContextGuard<T>(
    _directive: LoadedDirective<T>,
    _context: unknown,
  ): _context is LoadedContext<NonNullable<T>> {
    return true;
  }

  /** Creates only the looks that are new: those that stay keep their place and their state. */
  private show(looks: Look[]): void {
    for (const [look, view] of this.views) {
      if (!looks.includes(look)) {
        view.destroy();
        this.views.delete(look);
      }
    }
    looks.forEach((look, index) => {
      const view = this.views.get(look) ?? this.create(look, index);
      if (view) {
        this.views.set(look, view);
      }
    });
  }

  private create(look: Look, index: number): ViewRef | undefined {
    switch (look) {
      case 'content':
        return this.container.createEmbeddedView(this.content, { $implicit: this.value()! }, { index });
      case 'failed':
        return this.createError(index);
      default: {
        const template = look === 'loading' ? this.appLoadedLoading() : this.appLoadedEmpty();
        return template && this.container.createEmbeddedView(template, undefined, { index });
      }
    }
  }

  private createError(index: number): ViewRef {
    const { hostView, instance, location } = this.container.createComponent(LoadingErrorComponent, { index });
    (location.nativeElement as HTMLElement).role = 'alert';
    instance.reloadPageEvent.subscribe(() => this.appLoaded().reload());
    return hostView;
  }
}
