/** The keys of the local world, which the app's environment repeats. They open nothing outside this machine. */
export const settings = {
  clientId: 'RDQ.PelmNav',
  clientSecret: 'sandboxsandbox00',
  scopes:
    'openid profile email offline_access api_zimet_front api.rdq.user.w api.rdq.user.r api.rdq.ficheclient.any.w ' +
    'mk_profile_rdq api.pelm.identity.r api.pelm.perms.r api.pelm.profile.r api.pelm.contracts.r api.pelm.badges.r ' +
    'api.pelm.invoices.r api.pelm.transac.r api.pelm.orders.r api.pelm.messages.r',
  apiManagementApiKey: '00000000000000000000000000000000',
  /** Signs the tokens and cookies of the sign-in provider: the same at every start, so that tokens outlive it. */
  signingSeed: 'pelm-nav-sandbox',
} as const;
