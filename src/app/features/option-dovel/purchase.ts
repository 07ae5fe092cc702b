import type { ActivatedRoute } from '@angular/router';

/** Customers who saw the offer on a travel go back there after the order, and count apart in the statistics. */
export function purchaseOf({ snapshot }: ActivatedRoute): { returnUrl: string; cta: string } {
  const travelId = snapshot.queryParamMap.get('travelId');
  const cta = 'je-confirme-souscription-option-dovel';
  return travelId
    ? { returnUrl: `/travel/${travelId}`, cta: `${cta}-tuile-option-dovel-carnet-voyage` }
    : { returnUrl: '/tabs/home', cta };
}
