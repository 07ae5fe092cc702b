import { AreaOfferTag } from './area-offer-tag';

/** The small pictures that stand for offers are told apart by a word in their address. */
export enum AreaChipName {
  Deal = 'deal',
  PelmTeam = 'pelmteam',
  Animation = 'animation',
  FrimoMenu = 'frimomenu',
  VardoMenu = 'vardomenu',
  AntiGaspi = 'antigaspi',
}

export const CHIP_OF_TAG: Partial<Record<AreaOfferTag, AreaChipName>> = {
  [AreaOfferTag.Reward]: AreaChipName.PelmTeam,
  [AreaOfferTag.PelmTeam]: AreaChipName.PelmTeam,
  [AreaOfferTag.SpecialOffer]: AreaChipName.Deal,
  [AreaOfferTag.Event]: AreaChipName.Animation,
  [AreaOfferTag.MenuFrimo]: AreaChipName.FrimoMenu,
  [AreaOfferTag.AntiGaspi]: AreaChipName.AntiGaspi,
  [AreaOfferTag.MenuDuVardo]: AreaChipName.VardoMenu,
};
