export interface AssistancePhoneNumber {
  /** The number to call for the position that was asked for. */
  assistancePhoneNumber: string;
}

export interface MotorwayNetwork {
  /** Whether the position lies on the maker's own motorways. */
  isOnMKNetwork: boolean;
}

export interface CustomerServiceContact {
  /** May contain blanks. */
  phone?: string;
}
