/** One shop of each brand. */
export function getDistinctShops<T extends { logoBrand?: string }>(shops: readonly T[] | null | undefined): T[] {
  // findIndex gives the first position of a brand, so later ones fail the comparison. Shops
  // without a brand share undefined and count as one brand.
  return [...(shops ?? [])].filter(
    ({ logoBrand }, i, all) => all.findIndex((shop) => shop.logoBrand === logoBrand) === i,
  );
}
