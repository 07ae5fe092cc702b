/** Whether the page of an element is the one that is shown: those beneath it and of other tabs live on, hidden. */
export const isInFront = (element: Element): boolean => element.isConnected && !element.closest('.ion-page-hidden');
