/** Has screen readers announce each modal by the title that it shows. */
export function nameModals(): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => {
    const modal = target as HTMLIonModalElement;
    const title = modal.querySelector('h1, h2')?.textContent.trim();
    if (title && !modal.ariaLabel) {
      modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', title);
    }
  });
}
