/** What an animation of a service area is, in this order: non-commercial, commercial, budget menu, local menu, anti-waste basket. */
export enum AreaAnimationType {
  _0 = '_0',
  _1 = '_1',
  _2 = '_2',
  _3 = '_3',
  _4 = '_4',
}
