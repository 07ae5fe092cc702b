/** The accounts of an e-mail address. */
export interface LoginStatus {
  Accounts: { SubscriberTypeEnum: string }[];
}
