/**
 * Names the two known sign-in states; AuthService holds null before.
 */
export enum AuthenticationStatus {
  CONNECTED = 'connected',
  NOT_CONNECTED = 'not_connected',
}
