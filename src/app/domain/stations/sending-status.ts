/** Of a form that is filled in and sent. */
export enum SendingStatus {
  InProgress,
  SentSuccess,
  SentFailure,
}
