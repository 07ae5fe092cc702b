import { Injectable, inject } from '@angular/core';

import { PRODUCT_WEBSITE } from '@core/environment/environment.tokens';

/** Pages of the product's web site, without the analytics parameters that their openers add. */
@Injectable({ providedIn: 'root' })
export class WebsiteLinks {
  private readonly website = inject(PRODUCT_WEBSITE);

  readonly shop = `${this.website}/trouver-une-boutique/?boutiquespartenaires=0&utm_medium=pelm-app`;
  readonly faq = `${this.website}/aide/?utm_source=faq`;
  /** A path of the customer-relations site. */
  readonly contact = '/#connected?utm_source=nous-contacter';
  readonly personalDataPolicy = `${this.website}/politique-de-protection-des-donnees-personnelles/?utm_source=donnees-perso`;
  readonly premiumAssistance = `${this.website}/garantie-panne-mecanique-pneumatique-pack-premium/`;
  readonly subscribe = `${this.website}/les-offres-telepeage-pelm/`;
}
