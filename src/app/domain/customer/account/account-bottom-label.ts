/** What the label at the foot of the account, login and help pages shows; taps lead from one to the next. */
export enum AccountBottomLabel {
  AppVersion,
  InstallationId,
}
