import { firstOfEach } from '@core/utils/lists';

import type { ChargingConnector, ChargingLocation } from './charging-location';
import { connectorsOf } from './connectors';

/** What a charge costs with the charging pass. */
export interface ConnectorRates {
  /** As the back end words it; empty when there is no price. */
  html: string;
  /** Euros for each charge. */
  markup: number;
}

/** The first connector of each type and power: its price stands for the others. */
export const getPricedConnectors = (location?: ChargingLocation): ChargingConnector[] =>
  firstOfEach(connectorsOf(location), ({ connectorType, power }) => `${connectorType} ${power}`);

/** The rates of the customer's offer where the connector has them, else those for everybody; undefined without any. */
export function getRates({ code, pricing }: ChargingConnector, offerCode: string): ConnectorRates | undefined {
  if (!code || !pricing?.pricingOffers) {
    return undefined;
  }
  const offer = pricing.pricingOffers.find((offer) => offer.offerCode === offerCode);
  return {
    html: (pricing.pricingHtml && (offer?.pricingHtml || pricing.defaultPricing)) || '',
    markup: offer?.markupPrice ?? pricing.defaultMarkupPrice ?? 0,
  };
}
