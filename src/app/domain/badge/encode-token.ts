/** What activates the badge, from the back end; the phone keeps it as it came. */
export interface EncodeToken {
  Value: string;
  /** The subscriber's customer number. */
  NuM_CLI_TEQ?: string | number;
}
