/**
 * The login page, which AuthService makes the root after a sign-out.
 */
export const LOGIN_ROUTE = 'tabs/home/user/login';
