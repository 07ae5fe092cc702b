import { inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

/** Lets a component that is shown as a modal close itself. Whoever opens the modal gets an answer of this type. */
export interface ModalRef<Answer = void> {
  close(answer?: Answer): Promise<boolean>;
  /** From now on this is the answer also when the phone's back button closes the modal. */
  settle(answer: Answer): void;
}

/**
 * A modal's component keeps the result in its field `modalRef`, from which `ModalService` takes the type of the answer.
 * When the component is shown as a page, closing does nothing.
 */
export function injectModalRef<Answer = void>(): ModalRef<Answer> {
  const modal = inject(IonModalToken, { optional: true });
  return {
    close: async (answer) => (await modal?.dismiss(answer)) ?? false,
    settle: (answer) => {
      if (modal) {
        modal.canDismiss = async (_data, role) => {
          const isByBackButton = role === 'backdrop';
          if (isByBackButton) {
            void modal.dismiss(answer);
          }
          return !isByBackButton;
        };
      }
    },
  };
}
