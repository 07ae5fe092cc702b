/*
 * Runs the component against the real last-transaction service, with the API, profile, plans and
 * navigation replaced by stubs. Tests steer it through three outside sources: the answer of the
 * API, the stream of profiles and the state of the plans. The stubs read shared variables when
 * they are called, so a test can change an answer after the component has opened. The real French
 * texts are loaded, because the assertions match the words that a customer reads.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, type Observable, defer, of } from 'rxjs';

import { DisplayOptionsService } from '@core/config/display-options.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';

import texts from '../../../assets/i18n/fr.json';
import { LastTransactionComponent, type TransactionKind } from './last-transaction.component';

/**
 * Both plans below have id 1, so the customer reference 'B' is what singles out the second one, at
 * index 1.
 */
const parkingTransaction = {
  date: '2026-06-14T17:02:00Z',
  amount: 8.5,
  parkingName: 'Part-Dieu',
  planId: 1,
  customerRef: 'B',
  badgeNumber: '00000012345',
  isMultiBadge: true,
};

/**
 * A charge carries neither a plan id nor a customer reference, so its plan has to come from
 * getEmspPlanOfCharges.
 */
const chargingTransaction = { date: '2026-06-16T12:14:00Z', amount: 12.84, cpoName: 'Voltane', address: 'Taponas' };

describe('LastTransactionComponent', () => {
  const [navigateForward, sendCTAEvent, setSelectedPlan] = [vi.fn(), vi.fn(), vi.fn()];
  const plans = [
    { id: 1, customerReference: 'A' },
    { id: 1, customerReference: 'B' },
  ];
  // Called anew for each request. A function that throws stands for a request that fails.
  let answer: () => object;
  let lastTransaction: Observable<object>;
  let profiles: BehaviorSubject<{ profile: object | null }>;
  // Undefined while the plans have not been loaded; null plans with an error once loading has
  // failed.
  let known: BehaviorSubject<{ plans: object[] | null; error?: object } | undefined>;
  // This mock is created once for the whole suite, but reads the variable at each call, so it
  // follows the subject that beforeEach creates for the current test.
  const getPlans = vi.fn((_force: boolean) => known);

  // Sets the kind before the first rendering, since that input is required. The helper words waits
  // until the component is stable, then turns each run of white space into one space; this
  // includes non-breaking spaces, so patterns can use ordinary ones.
  async function open(kind: TransactionKind) {
    const fixture = TestBed.createComponent(LastTransactionComponent);
    fixture.componentRef.setInput('kind', kind);
    const element = fixture.nativeElement as HTMLElement;
    const tap = (button: string) => element.querySelector<HTMLElement>(`${button} button`)!.click();
    const words = async () => {
      await fixture.whenStable();
      return element.textContent.replace(/\s+/g, ' ');
    };
    return { fixture, element, tap, words };
  }

  // The mocks outlive a single test, so their calls are cleared here; otherwise the exact call
  // counts would include those of earlier tests.
  beforeEach(() => {
    registerLocaleData(localeFr);
    vi.clearAllMocks();
    known = new BehaviorSubject<{ plans: object[] | null; error?: object } | undefined>({ plans });
    // The deferral runs answer at subscription, so an exception inside it becomes an error of the
    // stream instead of escaping from the call to the API.
    lastTransaction = defer(() => of(answer()));
    profiles = new BehaviorSubject<{ profile: object | null }>({ profile: { idZimet: '7' } });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: CustomerV3ApiService, useValue: { getLastPendingTransaction: () => lastTransaction } },
        { provide: DisplayOptionsService, useValue: { getDisplayOptions: () => of(null), getPageMessage: () => null } },
        { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        { provide: ModalService, useValue: {} },
        { provide: NavController, useValue: { navigateForward } },
        {
          provide: PlanService,
          useValue: {
            // Read through a function, like the API's stream above, so that the current value of
            // the variable is used.
            getKnownPlans: () => known,
            getPlans,
            // The second plan, so a charge must lead to index 1, just as the parking transaction
            // does.
            getEmspPlanOfCharges: () => of(plans[1]),
            setSelectedPlan,
          },
        },
        { provide: ProfileService, useValue: { getProfile: () => profiles } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
      ],
    });
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('fr', texts);
    translateService.use('fr');
  });

  // The same answer serves both kinds: it holds no toll, so the toll card shows its empty text and
  // nothing of the car park. For parking, the pair of id 1 and reference 'B' gives index 1;
  // matching on the id alone would give 0. No click event is expected, because that is sent for
  // tolls.
  it('shows the last of its kind alone, and selects its plan on the way to the others', async () => {
    answer = () => ({ parkingTransaction });
    expect(await (await open('toll')).words()).toMatch(/^Mon dernier trajetVous n'avez pas encore .*facture\.$/);

    const { tap, words } = await open('parking');
    expect(await words()).toMatch(/Mon dernier stationnement.*Part-Dieu.*12345.*VOIR MES CONSOS/);
    tap('app-secondary-button');
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/pending-transactions'));
    expect(setSelectedPlan).toHaveBeenCalledExactlyOnceWith(1);
    expect(sendCTAEvent).not.toHaveBeenCalled();
  });

  // The repeated profile starts a renewal that never ends, and the old answer must stay visible
  // meanwhile. The null profile then empties the service and the component, so customer 8 starts
  // from nothing while the request hangs.
  it('keeps the last one while a newer one loads, but not for the next customer', async () => {
    answer = () => ({ parkingTransaction });
    const { words } = await open('parking');
    await words();
    lastTransaction = NEVER;
    profiles.next({ profile: { idZimet: '7' } });
    expect(await words()).toContain('Part-Dieu');
    profiles.next({ profile: null });
    profiles.next({ profile: { idZimet: '8' } });
    expect(await words()).not.toContain('Part-Dieu');
  });

  // At the first tap the plans are undefined, so they are asked for without force. The failure
  // published afterwards makes the second tap ask with force. Neither tap gets any plans, so
  // neither may navigate.
  it('stays when the plans cannot be read, and asks for them anew at the next tap', async () => {
    answer = () => ({ parkingTransaction });
    known.next(undefined);
    const { tap, words } = await open('parking');
    await words();
    for (const isForced of [false, true]) {
      tap('app-secondary-button');
      await vi.waitFor(() => expect(getPlans).toHaveBeenLastCalledWith(isForced));
      known.next({ plans: null, error: {} });
      await words();
    }
    expect(navigateForward).not.toHaveBeenCalled();
  });

  it('unfolds the last charge with the drawer around it, and selects the charging pass on the way to the others', async () => {
    answer = () => ({ chargingTransaction });
    const { fixture, element, tap, words } = await open('charge');
    expect(await words()).toMatch(/Ma dernière recharge.*Voltane.*VOIR MES RECHARGES/);
    const row = element.querySelector('app-charging-transaction button')!;
    // The order matters: the row has to be unfolded at 'top' before 'middle' can show that it
    // folds again.
    for (const [position, isUnfolded] of [
      ['top', 'true'],
      ['middle', 'false'],
    ]) {
      fixture.componentRef.setInput('drawerPosition', position);
      await fixture.whenStable();
      expect(row.getAttribute('aria-expanded')).toBe(isUnfolded);
    }
    tap('app-secondary-button');
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledOnce());
    expect(setSelectedPlan).toHaveBeenCalledExactlyOnceWith(1);
  });

  // A null answer still arrives wrapped in a response object, which is how the component tells
  // "none this month" from "still loading".
  it('tells that there was none when the answer is empty', async () => {
    answer = () => null as never;
    expect(await (await open('charge')).words()).toContain("Vous n'avez pas encore effectué de recharge ce mois-ci.");
  });

  it('shows notices that are HTML', async () => {
    answer = () => ({});
    const notices = {
      'info-parking': { 1: '500&nbsp;parkings' },
      'missing-transaction': { telepeage: '<b>Rien</b>&nbsp;?' },
    };
    // The last argument merges these notices into the French texts instead of replacing them.
    TestBed.inject(TranslateService).setTranslation('fr', { components: notices }, true);
    // The tags must be gone and the entities decoded, which shows that the notices were rendered
    // as markup and not as plain text.
    expect(await (await open('parking')).words()).toMatch(/aussi dans 500 parkings\. .*Rien \?$/);
  });

  it('offers to ask again when the answer failed', async () => {
    answer = () => {
      throw new Error('Down');
    };
    const { tap, words } = await open('parking');
    // A failure must not read as an empty month, nor bring the notice about missing transactions.
    expect(await words()).not.toMatch(/pas encore|Il manque des consos/);

    answer = () => ({ parkingTransaction });
    tap('app-loading-error');
    await vi.waitFor(async () => expect(await words()).toContain('Part-Dieu'));
  });
});
