/**
 * Kinds in an area's short record; FILTER_OF_OFFER needs an entry per member to compile.
 */
export enum AreaOfferType {
  PelmTeamOffer = 'PelmTeamOffer',
  Event = 'Event',
  Reward = 'Reward',
  Animation = 'Animation',
  FrimoMenu = 'FrimoMenu',
  VardoMenu = 'VardoMenu',
  AntiGaspi = 'AntiGaspi',
}
