/**
 * The dialogs over the page, from the lowest to the topmost. An overlay without a focus trap is none, as the page stays in
 * use beside it.
 */
export const openDialogs = (): HTMLIonModalElement[] =>
  [...document.querySelectorAll<HTMLIonModalElement>('ion-action-sheet, ion-alert, ion-modal, ion-popover')].filter(
    (overlay) => !overlay.matches('.overlay-hidden') && overlay.focusTrap !== false,
  );

/**
 * The dialogs that hide the page to which a link or a message leads. A form with the class `kept-form` is none: the user
 * may have half filled it in, and goes on with it.
 */
export const dialogsInTheWay = (): HTMLIonModalElement[] =>
  openDialogs().filter((dialog) => !dialog.querySelector('.kept-form'));

/** Closes a dialog without an answer, but not one that insists on it. */
export function giveUpDialog(dialog: HTMLIonModalElement): void {
  if (dialog.backdropDismiss) {
    void dialog.dismiss(undefined, 'backdrop');
  }
}
