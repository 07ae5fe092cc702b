/** Screen readers call a modal by its title, whatever is shown in it. */
export function nameModals(): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => {
    const modal = target as HTMLIonModalElement;
    const title = modal.querySelector('h1, h2')?.textContent.trim();
    if (title && !modal.ariaLabel) {
      modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', title);
    }
  });
}
