/** What customers can see or change of their profile; compared by identity. */
export class ProfileAction {
  static readonly profile = new ProfileAction('/tabs/home/account/profile', false);
  static readonly communicationPreferences = new ProfileAction('/profile/infos');
  static readonly changePassword = new ProfileAction('/changer-mdp');
  /** Of the one plan that the customer has. */
  static readonly editBankingInfo = new ProfileAction('/profile/infos');
  static readonly editTlpBankingInfo = new ProfileAction('/profile/infos');
  static readonly editEmspBankingInfo = new ProfileAction('/profile/infos');

  private constructor(
    readonly urlSuffix: string,
    /** On a web site, not in the app. */
    readonly external = true,
  ) {}
}
