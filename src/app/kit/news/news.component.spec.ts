/*
 * Renders the news card, presses it, and checks both the tracking event and the target that was
 * opened. `DisplayOptionsService` is not stubbed, so the rows also cover how it turns a link and a
 * travel identifier into a target.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';

import { ConfigService } from '@core/config/config.service';
import type { NewsMessage } from '@core/config/configuration';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { NewsComponent } from './news.component';

const WEB = 'https://news.example/a7';

// The Assistance row has no keyword in the component's table and expects the fallback. The last
// row has no link: its nulls stand for no event and nothing opened.
it.each([
  [NewsMessageDestination.Home, WEB, undefined, 'accueil', WEB],
  [NewsMessageDestination.TravelCreate, 'travel-areas', undefined, 'autoroute', '/tabs/motorway'],
  [NewsMessageDestination.TravelDisplay, 'travel-areas', '12', 'carnet-voyage', '/travel/12/areas/map'],
  [NewsMessageDestination.Assistance, '/tabs/parking', undefined, 'page-actu-inconnu', '/tabs/parking'],
  [NewsMessageDestination.Home, undefined, undefined, null, null],
])(
  'a message for %s with the link "%s" (travel %s) opens it as %s: %s',
  async (destination, link, id, page, target) => {
    // One spy serves both the browser and the router, so the test checks the target but not which
    // of the two opened it.
    const opened = vi.fn(async () => {});
    const sendCTAEvent = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: BrowserService, useValue: { open: opened } },
        { provide: ConfigService, useValue: {} },
        { provide: LoggerService, useValue: {} },
        { provide: Router, useValue: { navigateByUrl: opened } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
      ],
    });
    const fixture = TestBed.createComponent(NewsComponent);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent.trim()).toBe('');

    fixture.componentRef.setInput('newsData', { title: 'Travaux', subtitle: 'A7', destination, link } as NewsMessage);
    fixture.componentRef.setInput('linkParam', id);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent).toContain('Travaux');
    // The optional call lets the row without a link pass even if there is no button; the other
    // rows would still fail below, as they expect calls.
    fixture.nativeElement.querySelector('button')?.click();

    expect(sendCTAEvent.mock.calls).toEqual(page ? [[`/${page}`, `actu-${page}`]] : []);
    expect(opened.mock.calls).toEqual(target ? [[target]] : []);
  },
);
