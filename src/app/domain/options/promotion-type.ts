export enum PromotionType {
  PelmTeam = 'pelmTeam',
}

/** What each promotion says unless the back end has words of its own, and its style class. */
export const PROMOTIONS: Record<string, { text: string; styleClass: string } | undefined> = {
  [PromotionType.PelmTeam]: { text: 'components.promotion-button.pelm-team.text', styleClass: 'pelm-team' },
};
