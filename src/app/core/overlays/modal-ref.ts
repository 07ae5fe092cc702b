import { inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

/** What a component that is shown as a modal closes itself with. The type of its answer reaches whoever opens it. */
export interface ModalRef<Answer = void> {
  close(answer?: Answer): Promise<boolean>;
  /** From now on this is the answer also when the phone's back button closes the modal. */
  settle(answer: Answer): void;
}

/** For the field `modalRef` of a modal's component. A component that is also a page of its own has none there. */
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
