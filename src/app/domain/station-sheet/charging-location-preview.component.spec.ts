/*
 * Renders the preview for several pairings of rates and distance, then reads its buttons and
 * connector rows back as text. The rates come from a stubbed service whose observable emits, fails
 * or stays silent, while the distance comes through the inputs. No translations are loaded, so the
 * expected texts hold keys.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { type Observable, NEVER, of, throwError } from 'rxjs';

import { ConnectorType } from '@domain/charging/connector-type';
import { EvseStatus } from '@domain/charging/evse-status';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { environment } from '@env/environment';

import { ChargingLocationPreviewComponent } from './charging-location-preview.component';

const RATES = 'pages.charging-location.see-pelm-rates';
const DISTANCE = 'pages.charging-location.distance-charging-location';

// In the last two rows one half is still open, the rates or the distance, and that holds back both
// buttons. A failure, in contrast, counts as an answer: the distance is offered alone.
it.each<[string, Observable<boolean>, Record<string, unknown>, string[]]>([
  ['both ways', of(true), { distanceFromPool: 12_400 }, [RATES, `${DISTANCE} 12 KM`]],
  [
    'no rates when they fail',
    throwError(() => new Error('No profile')),
    { distanceFromPool: 999.4 },
    [`${DISTANCE} 999 M`],
  ],
  ['no way without a distance', of(true), { distanceFromPool: 0 }, [RATES]],
  ['nothing before the rates are known', NEVER, { distanceFromPool: 350 }, []],
  ['nothing before the distance is known', of(true), { isLoadingDistanceFromPool: true }, []],
])('offers %s', async (_, canDisplayPoolRates, inputs, buttons) => {
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideTranslateService(),
      { provide: PelmElectricService, useValue: { canDisplayPoolRates: () => canDisplayPoolRates } },
    ],
  });
  const fixture = TestBed.createComponent(ChargingLocationPreviewComponent);
  const connectors = [{ connectorType: ConnectorType.Type2, power: '22' }];
  // One busy and one available point share the same connector, which makes a single row: 1 free of
  // 2.
  const evses = [EvseStatus.Busy, EvseStatus.Available].map((status) => ({ evseStatus: { status }, connectors }));
  const given = { chargingLocation: { evses }, ...inputs };
  Object.entries(given).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  // White space is collapsed so that the comparison does not depend on line breaks in the
  // template.
  const texts = (selector: string): string[] =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );
  expect(texts('button')).toEqual(buttons);
  expect(texts('li')).toEqual(['1/2 22 kW']);
});
