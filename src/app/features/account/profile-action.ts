/** What customers can see or change of their profile. Actions are compared by identity, not by address. */
export class ProfileAction {
  static readonly profile = new ProfileAction('/tabs/home/account/profile', false);
  static readonly communicationPreferences = new ProfileAction('/profile/infos');
  static readonly changePassword = new ProfileAction('/changer-mdp');
  /** For customers who have only one plan. */
  static readonly editBankingInfo = new ProfileAction('/profile/infos');
  static readonly editTlpBankingInfo = new ProfileAction('/profile/infos');
  static readonly editEmspBankingInfo = new ProfileAction('/profile/infos');

  private constructor(
    readonly urlSuffix: string,
    /** Whether the page is on the web site, not in the app. */
    readonly external = true,
  ) {}
}
