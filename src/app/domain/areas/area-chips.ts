import type { AreaGetV2, AreaPlacemark } from './area';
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

const CHIP_OF_TAG: Partial<Record<AreaOfferTag, AreaChipName>> = {
  [AreaOfferTag.Reward]: AreaChipName.PelmTeam,
  [AreaOfferTag.PelmTeam]: AreaChipName.PelmTeam,
  [AreaOfferTag.SpecialOffer]: AreaChipName.Deal,
  [AreaOfferTag.Event]: AreaChipName.Animation,
  [AreaOfferTag.MenuFrimo]: AreaChipName.FrimoMenu,
  [AreaOfferTag.AntiGaspi]: AreaChipName.AntiGaspi,
  [AreaOfferTag.MenuDuVardo]: AreaChipName.VardoMenu,
};

/** Leaves out the version in the pictures' addresses, so that the phone finds the pictures in its cache. */
export const formatChipUrls = ({ chipUrls }: Pick<AreaGetV2 | AreaPlacemark, 'chipUrls'>): string[] =>
  chipUrls.map((url) => url.replace('?v=3', ''));

export const findChipUrl = (urls: readonly string[], name: AreaChipName): string | undefined =>
  urls.find((url) => url.toLowerCase().includes(name));

/** Empty for a kind of offer that has no picture. */
export function matchChiUrlwithOfferType(tag: AreaOfferTag, urls: readonly string[]): string | undefined {
  const name = CHIP_OF_TAG[tag];
  return name ? findChipUrl(urls, name) : '';
}
