/** What the user chose in the prompt for the position. */
export enum GeolocationPromptReturnAction {
  Activate = 'ACTIVATE',
  FocusInSearchInput = 'FOCUS_IN_SEARCH_INPUT',
  DoNothing = 'DO_NOTHING',
}
