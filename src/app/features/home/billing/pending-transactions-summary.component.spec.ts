/*
 * Runs three cards, one per transaction type, on one shared stream of answers and compares their
 * visible text. The stream goes from loading through a month with two parkings to a failure, so
 * the cards are also tested on changing from one state to the next. The real French texts are
 * loaded, which means that a changed translation can break the expectations.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { PendingTransactionsResponse } from '@domain/billing/pending-transactions.service';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { TransactionType } from '@domain/billing/transaction-type';

import texts from '../../../../assets/i18n/fr.json';
import { PendingTransactionsSummaryComponent } from './pending-transactions-summary.component';

const parking = (parkingName: string) => ({
  type: TransactionType.Parking,
  badgeNumber: null,
  parkingTransaction: { date: '2026-06-14T17:02:00Z', amount: 8.5, parkingName },
});
/**
 * Wraps the transactions as the service's answer, in the order given; the first one that fits is
 * what a card shows.
 */
const answer = (...transactions: object[]) =>
  ({ pendingTransactions: { badgeCount: 1, transactions }, error: null }) as unknown as PendingTransactionsResponse;
/**
 * An answer without transactions differs from null: null means still loading, this means that the
 * service is unavailable.
 */
const failure = { pendingTransactions: null, error: {} } as PendingTransactionsResponse;

it('shows the last of its kind and the way to the others, or says why there is none', async () => {
  registerLocaleData(localeFr);
  // A BehaviorSubject gives its current value to each card on subscription, so all three start in
  // the loading state.
  const answers = new BehaviorSubject<PendingTransactionsResponse | null>(null);
  const [navigateForward, sendCTAEvent] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ConfigService, useValue: {} },
      { provide: NavController, useValue: { navigateForward } },
      { provide: PendingTransactionsService, useValue: { getPendingTransactions: () => answers } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const { Charging, Parking, Toll } = TransactionType;
  // The order matters: the results below are destructured as toll, parking and charging, and the
  // click goes to cards[1], the parking card.
  const cards = ([Toll, Parking, Charging] as const).map((type) => {
    const fixture = TestBed.createComponent(PendingTransactionsSummaryComponent);
    fixture.componentRef.setInput('transactionType', type);
    return fixture;
  });
  const missing = 'Il manque des consos';
  // Sends an answer, waits until all cards have rendered it and returns their texts. White space
  // is collapsed first, because the dot in the next pattern does not match line breaks; that
  // pattern then cuts the message on missing transactions down to its opening words.
  const words = async (response: PendingTransactionsResponse | null): Promise<string[]> => {
    answers.next(response);
    await Promise.all(cards.map((card) => card.whenStable()));
    return cards.map(({ nativeElement }) =>
      nativeElement.textContent
        .replace(/\s+/g, ' ')
        .replace(/(?<=Il manque des consos).*facture\./, '')
        .trim(),
    );
  };

  const titles = ['Mon dernier trajet', 'Mon dernier stationnement', 'Ma dernière recharge'];
  expect(await words(null)).toEqual(titles);
  // Both are parkings, so the toll card finds none, the parking card takes the first, and the
  // charging card takes the first too, as it accepts any type.
  const [toll, stay, charge] = await words(answer(parking('Part-Dieu'), parking('Perrache')));
  expect(toll).toBe(`Mon dernier trajetVous n'avez pas encore effectué de trajet ce mois-ci.${missing}`);
  expect(stay).toMatch(/Part-Dieu.*Il manque des consos VOIR MES CONSOS$/);
  expect(charge).toMatch(/Part-Dieu.*VOIR MES RECHARGES$/);

  cards[1].nativeElement.querySelector('app-secondary-button button').click();
  // The event follows an awaited navigation, so it has not been sent yet when click returns.
  await vi.waitFor(() =>
    expect(sendCTAEvent).toHaveBeenCalledExactlyOnceWith('/accueil/', 'détail-consos-dernier-stationnement'),
  );
  expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/pending-transactions');

  const unavailable = 'Le service est momentanément indisponible';
  expect(await words(failure)).toEqual(titles.map((title) => title + unavailable));
});
