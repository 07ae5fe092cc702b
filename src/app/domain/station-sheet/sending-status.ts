/** The stages of a form: being filled in, then sent with or without success. */
export enum SendingStatus {
  InProgress,
  SentSuccess,
  SentFailure,
}
