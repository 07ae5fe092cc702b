import {
  EnvironmentInjector,
  Injectable,
  type Type,
  computed,
  inject,
  reflectComponentType,
  runInInjectionContext,
  signal,
  type ɵINPUT_SIGNAL_BRAND_WRITE_TYPE,
} from '@angular/core';
import type { ModalOptions } from '@ionic/angular';

import { AppInsightsService } from '@core/logging/app-insights.service';

import type { ModalRef } from './modal-ref';
import { oneTap } from './one-tap';

/** The component of a modal, or the import that brings it, as routes take their pages. */
export type ModalComponent<C> = Type<C> | (() => Promise<Type<C> | { default: Type<C> }>);

/** What can be written to an input; the framework marks its signals so. */
type WrittenTo<Member> = Member extends { [ɵINPUT_SIGNAL_BRAND_WRITE_TYPE]: infer Value } ? Value : never;

export type InputsOf<C> = {
  [Name in keyof C as WrittenTo<C[Name]> extends never ? never : Name]?: WrittenTo<C[Name]>;
};

export type AnswerOf<C> = C extends { modalRef: ModalRef<infer Answer> } ? Answer : undefined;

export interface ModalSettings extends Omit<ModalOptions, 'component' | 'componentProps'> {
  /** Counted by telemetry as a page view until it closes. */
  isTracked?: boolean;
  /** Closes the modal, or keeps it from opening. */
  signal?: AbortSignal;
}

export interface ShownModal<Answer> {
  answer: Promise<Answer | undefined>;
}

interface Shown {
  component: Type<unknown>;
  inputs: object;
  signal?: AbortSignal;
  closed: Promise<void>;
}

/** Opens modals. Ionic's modal is large, so it loads with the first one instead of with the app. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly injector = inject(EnvironmentInjector);

  private readonly shown = signal<readonly Shown[]>([]);
  readonly isOpen = computed(() => this.shown().length > 0);

  /** The answer of the modal, once it is closed; nothing when it was closed without one, or when it is open already. */
  async open<C>(
    component: ModalComponent<C>,
    inputs?: InputsOf<C>,
    settings?: ModalSettings,
  ): Promise<AnswerOf<C> | undefined> {
    return (await this.show(component, inputs, settings))?.answer;
  }

  /** Resolves once the modal is on the screen, while `open` waits for its answer; undefined when it is open already. */
  async show<C>(
    component: ModalComponent<C>,
    inputs: InputsOf<C> = {},
    { isTracked = false, signal, ...options }: ModalSettings = {},
  ): Promise<ShownModal<AnswerOf<C>> | undefined> {
    const open = async () => {
      const [type, controller] = await Promise.all([load(component), this.loadController()]);
      let twin: Shown | undefined;
      while ((twin = this.shown().find((other) => isSame(other, { component: type, inputs })))) {
        if (!twin.signal?.aborted) {
          return undefined;
        }
        await twin.closed; // It closes already, as its signal was aborted.
      }
      if (signal?.aborted) {
        return undefined;
      }
      let forget = (): void => {};
      const closed = new Promise<void>((resolve) => (forget = resolve));
      const shown: Shown = { component: type, inputs, signal, closed };
      this.shown.update((others) => [...others, shown]);
      void closed.then(() => this.shown.update((all) => all.filter((other) => other !== shown)));
      try {
        const modal = await controller.create({ component: type, componentProps: inputs, ...options });
        const dismissed = modal.onDidDismiss<AnswerOf<C>>().finally(forget);
        await modal.present();
        if (options.cssClass === 'pop-in-modal') {
          (await import('./slide-sheet')).slideSheet(modal);
        }
        if (isTracked) {
          this.appInsightsService.startTrackModal(modal);
          void dismissed.then(() => this.appInsightsService.stopTrackModal(modal));
        }
        const close = (): unknown => modal.dismiss();
        if (signal?.aborted) {
          close();
        }
        signal?.addEventListener('abort', close);
        void closed.then(() => signal?.removeEventListener('abort', close));
        return { answer: dismissed.then(({ data }) => data) };
      } catch (error) {
        forget();
        throw error;
      }
    };
    // The page stays in use beside a modal without a focus trap, so its taps are not held back.
    return options.focusTrap === false ? open() : oneTap(open);
  }

  private async loadController() {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    return runInInjectionContext(this.injector, () => new ModalController());
  }
}

async function load<C>(component: ModalComponent<C>): Promise<Type<C>> {
  if (reflectComponentType(component as Type<C>)) {
    return component as Type<C>;
  }
  const loaded = await (component as () => Promise<Type<C> | { default: Type<C> }>)();
  return 'default' in loaded ? loaded.default : loaded;
}

function isSame(a: Pick<Shown, 'component' | 'inputs'>, b: Pick<Shown, 'component' | 'inputs'>): boolean {
  const [left, right] = [a.inputs, b.inputs].map((inputs) => Object.entries(inputs));
  return (
    a.component === b.component &&
    left.length === right.length &&
    left.every(([name, value]) => Object.is(value, (b.inputs as Record<string, unknown>)[name]))
  );
}
