/** What a push message about a charge tells, in its "notificationType". */
export enum PushNotificationType {
  ChargeStart = 'chargeStart',
  ChargeStop = 'chargeStop',
  ChargeRate = 'chargeRate',
}
