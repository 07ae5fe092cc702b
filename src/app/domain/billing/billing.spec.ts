/*
 * Runs the billing services and the invoice summary against a faked back end and a faked phone.
 * Subjects stand in for sign-in, plan and profile: a test pushes a value, picks up the requests
 * this causes, answers them by hand and compares what subscribers saw. The shared variables are
 * filled anew before each test, and must be so before a service is injected, as the fakes hand
 * them out on demand. Services that finish their work asynchronously need a wait between the
 * answer and the check.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, type TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, type Observable, ReplaySubject, firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService, type SelectedPlan } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService, type ProfileState } from '@domain/customer/profile.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { InvoiceSummaryComponent } from './invoice-summary.component';
import { InvoiceType } from './invoice-type';
import { InvoicesService } from './invoices.service';
import { LastPendingTransactionsService } from './last-pending-transactions.service';
import type { PendingTransaction } from './pending-transactions';
import { PendingTransactionsService } from './pending-transactions.service';
import { TransactionType } from './transaction-type';

const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;
const { Parking, Toll, Unknown } = TransactionType;
/**
 * Angular's HttpClient reports status 0 when no response came at all, as opposed to an error the
 * server itself sent.
 */
const OFFLINE = { status: 0, statusText: 'Unknown Error' };
const DOWN = { status: 500, statusText: 'Down' };

let statuses: BehaviorSubject<AuthenticationStatus | null>;
let selection: BehaviorSubject<SelectedPlan | null>;
/**
 * Unlike the two subjects above it starts without a value, so whoever reads the profile waits
 * until a test pushes one.
 */
let profiles: ReplaySubject<ProfileState>;
let cover: ReturnType<typeof vi.fn>;
let tell: ReturnType<typeof vi.fn>;

const plan = (id: number, customerReference: string, type = PlanType.Telepeage): Plan =>
  ({ id, customerReference, type, name: 'Familial' }) as Plan;
const select = (plan: Plan): void => selection.next({ plan, error: null });
/**
 * match() also takes what it finds off the list of open requests. A second call therefore returns
 * just those sent since, and an empty array means that nothing new was asked. The url is compared
 * without its query parameters.
 */
const requests = (path: string) => TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith(path));
/**
 * For requests that leave after asynchronous work: the rejection makes waitFor try again until one
 * shows up or its time is over.
 */
const requested = (path: string): Promise<TestRequest> =>
  vi.waitFor(() => requests(path)[0] ?? Promise.reject(new Error(`No request for ${path}`)));
/**
 * A timer fires after the promise callbacks already queued, so chains started by an answer have
 * run when this resolves.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  statuses = new BehaviorSubject<AuthenticationStatus | null>(CONNECTED);
  selection = new BehaviorSubject<SelectedPlan | null>(null);
  profiles = new ReplaySubject(1);
  // Runs the work it is given, as otherwise nothing would be downloaded, and lets a test count how
  // often the screen was covered.
  cover = vi.fn((work: () => Promise<unknown>) => work());
  tell = vi.fn();
  // The fake phone is one object for the whole module. It is emptied in place, or files and
  // failures of one test would leak into the next.
  phone.files.clear();
  phone.failing.clear();
  phone.opened.length = 0;
  window.open = vi.fn();
  // When a token is provided twice Angular takes the last provider, so the fakes have to stay
  // below environment.providers.
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: AuthService, useValue: { getAuthenticationStatus: () => statuses } },
      { provide: LoadingService, useValue: { cover } },
      { provide: LoggerService, useValue: { error: vi.fn() } },
      { provide: PlanService, useValue: { getSelectedPlan: () => selection } },
      { provide: ProfileService, useValue: { getProfile: () => profiles } },
      { provide: ToastMessageService, useValue: { error: tell } },
    ],
  });
});

describe('InvoicesService', () => {
  let invoices: InvoicesService;
  let seen: unknown[];

  beforeEach(() => {
    invoices = TestBed.inject(InvoicesService);
    seen = [];
    // Notes the ids of a list, else the status of an error, else null. An empty list gives [] and
    // not null, since ?? passes over null and undefined alone.
    invoices.getInvoices().subscribe((response) => {
      const ids = response?.invoices?.map(({ id }) => id);
      seen.push(ids ?? response?.error?.status ?? null);
    });
  });

  it('follows the selected plan, and asks once for the same one', () => {
    select(plan(1, 'A'));
    requests('/customer/invoices')[0].flush([{ id: 'toll' }]);
    select(plan(1, 'A'));
    expect(requests('/customer/invoices')).toEqual([]);
    select(plan(2, 'A', PlanType.Emsp));
    requests('/customer/emsp-invoices')[0].flush([]);
    // The first null is what the subject holds on subscription. Each new plan then adds a null
    // while it loads and a list when it is answered; the repeated plan adds nothing.
    expect(seen).toEqual([null, null, ['toll'], null, []]);
  });

  it('gives an invoice of which the back end leaves out the parts, so that it can be shown', async () => {
    select(plan(1, 'A'));
    // There is no subInvoices here. The summary reads its length, so rendering would throw if the
    // service did not fill in an empty list.
    requests('/customer/invoices')[0].flush([{ id: 'toll', invoiceDate: '2026-05-31', totalAmount: 23.45 }]);
    const response = await firstValueFrom(invoices.getInvoices());
    // The amount is expected with a decimal comma, for which the French locale data must be there
    // before the component renders.
    registerLocaleData(localeFr);
    const fixture = TestBed.createComponent(InvoiceSummaryComponent);
    fixture.componentRef.setInput('invoice', response!.invoices![0]);
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('23,45');
  });

  it('publishes nothing for a customer who has left', () => {
    select(plan(1, 'A'));
    // Taken before the sign-out, to have the request at hand when its cancellation is checked.
    const [late] = requests('/customer/invoices');
    statuses.next(NOT_CONNECTED);
    expect(late.cancelled).toBe(true);
    expect(seen.at(-1)).toBeNull();
  });

  it.each([OFFLINE, DOWN])('tells of a failure ($status), and loads anew for the next reader', (failure) => {
    select(plan(1, 'A'));
    requests('/customer/invoices')[0].flush(null, failure);
    expect(seen.at(-1)).toBe(failure.status);
    // Nobody subscribes to this result: the call alone starts the load, because the failure left
    // no invoices. The subscriber from beforeEach hears the answer, as all readers share one
    // subject.
    invoices.getInvoices();
    requests('/customer/invoices')[0].flush([{ id: 'toll' }]);
    expect(seen.at(-1)).toEqual(['toll']);
  });

  // The slash in the id a/1 must arrive as %2F, or it would split the path in two. The last row
  // shows that the flag for a part outweighs the invoice type.
  it.each([
    [InvoiceType.Telepeage, false, '/customer/invoices/a%2F1/pdf'],
    [InvoiceType.Emsp, false, '/customer/emsp-invoices/a%2F1/pdf'],
    [InvoiceType.Telepeage, true, '/customer/subInvoices/a%2F1/pdf'],
  ])('downloads a document of %s (part: %s) once', async (type, isSubInvoice, path) => {
    const open = () => firstValueFrom(invoices.openInvoice('may.pdf', 'a/1', type, isSubInvoice));
    const opened = open();
    (await requested(path)).flush({ content: 'SGVsbG8=' });
    await expect(opened).resolves.toBe(true);
    await expect(open()).resolves.toBe(true);
    // The second opening sends no request and does not cover the screen again, yet shows the
    // document: 0 new requests, 1 cover, 2 openings.
    expect([requests(path).length, cover.mock.calls.length, phone.opened.length]).toEqual([0, 1, 2]);
  });

  it('shows a document to nobody else when the customer has signed out meanwhile', async () => {
    // Signing out ends the stream without a value. Without the default, firstValueFrom would
    // reject with an EmptyError instead of giving null.
    const opened = firstValueFrom(invoices.openInvoice('may.pdf', '1', InvoiceType.Emsp), { defaultValue: null });
    const late = await requested('/pdf');
    statuses.next(NOT_CONNECTED);
    expect([await opened, late.cancelled, phone.opened]).toEqual([null, true, []]);
  });

  it('hands on why a document could not be had', async () => {
    const opened = firstValueFrom(invoices.openInvoice('may.pdf', '1', InvoiceType.Emsp));
    (await requested('/pdf')).flush(null, DOWN);
    await expect(opened).rejects.toMatchObject({ status: 500 });
    // The error reaches the caller, who decides what to show; a toast from the service would come
    // on top of that.
    expect(tell).not.toHaveBeenCalled();
  });

  it('tells each time that the phone cannot show a document', async () => {
    phone.failing.add('FileOpener.open');
    // The first opening rejects after its download, while the second completes without a value,
    // hence the default. Both must show a toast, so the count goes from 1 to 2.
    const open = () => firstValueFrom(invoices.openInvoice('may.pdf', '1', InvoiceType.Emsp), { defaultValue: null });
    const downloaded = open();
    (await requested('/pdf')).flush({ content: 'SGVsbG8=' });
    await expect(downloaded).rejects.toThrow();
    expect(tell).toHaveBeenCalledTimes(1);
    await expect(open()).resolves.toBeNull();
    expect(tell).toHaveBeenCalledTimes(2);
  });
});

describe('PendingTransactionsService', () => {
  const path = '/customer/pending-transactions';
  // Uses toll from the line below, which works because the names are read when month is called,
  // not when it is defined.
  const month = (...names: string[]) => ({ transactions: names.map((name) => toll(name)) });
  const toll = (name: string, date = '2026-06-01'): PendingTransaction =>
    ({ type: Toll, badgeNumber: name, tollTransaction: { date } }) as PendingTransaction;
  const parking = (name: string, date: string): PendingTransaction =>
    ({ type: Parking, badgeNumber: name, parkingTransaction: { date } }) as PendingTransaction;
  let service: PendingTransactionsService;
  let seen: unknown[];

  beforeEach(() => {
    service = TestBed.inject(PendingTransactionsService);
    seen = [];
    service.getPendingTransactions().subscribe((response) => {
      const names = response?.pendingTransactions?.transactions.map(({ badgeNumber }) => badgeNumber);
      // Joins the badge numbers, which the tests use as names, so that order and content show in
      // one string such as 'p2 p1'.
      seen.push(names?.join(' ') ?? (response?.error ? 'failed' : null));
    });
  });

  it('keeps apart two accounts whose plans have the same number, whichever answers first', async () => {
    // Both plans have the id 1 and differ in the customer reference alone, so a store keyed by id
    // would mix them up.
    select(plan(1, 'A'));
    const [late] = requests(path);
    select(plan(1, 'B'));
    const [soon] = requests(path);
    expect([late, soon].map(({ request }) => request.params.get('customerReference'))).toEqual(['A', 'B']);
    // The answer for A comes while B is selected. It must not be shown now, but it is kept: going
    // back to A below shows it at once, without a request.
    late.flush(month('a'));
    await settled();
    expect(seen.at(-1)).toBeNull();
    soon.flush(month('b'));
    await settled();
    expect(seen.at(-1)).toBe('b');
    select(plan(1, 'A'));
    expect(seen.at(-1)).toBe('a');
    expect(requests(path)).toEqual([]);
  });

  it('asks once for all who ask together, and goes on when they have left', async () => {
    select(plan(1, 'A'));
    // An undecided status followed by CONNECTED is not a new sign-in, and must not cause a second
    // request.
    statuses.next(null);
    statuses.next(CONNECTED);
    // Joins the request under way, then leaves. The request has to survive this, as the subscriber
    // from beforeEach still waits for it.
    service.getPendingTransactions(true).subscribe().unsubscribe();
    const [only, ...more] = requests(path);
    expect(more).toEqual([]);
    only.flush(month('a'));
    await settled();
    expect(seen.at(-1)).toBe('a');
  });

  it('reads the month anew when it lacks the last transaction of the plan, once', async () => {
    const last = TestBed.inject(LastPendingTransactionsService);
    // Hides the toast mock of the same name within this test. It forces a read of the last
    // transaction and answers it with a toll of the given date and plan.
    const tell = async (date: string, planId = 1): Promise<void> => {
      last.getLastPendingTransactions(true).subscribe();
      const tollTransaction = { date, planId, customerRef: 'A' };
      requests('/customer/last-pending-transaction')[0].flush({ tollTransaction });
      await settled();
    };
    select(plan(1, 'A'));
    requests(path)[0].flush({ ...month('a'), month: '2026-06-15' });
    // None of the three calls for a new read: 1 June is in the list already, 31 May lies before
    // the month of the answer, and the third belongs to plan 2.
    await tell('2026-06-01');
    await tell('2026-05-31');
    await tell('2026-06-02', 2);
    expect(requests(path)).toEqual([]);
    await tell('2026-06-02');
    // The new answer still lacks 2 June. Hearing of that same transaction again must not ask once
    // more, or the two services would keep each other busy without end.
    requests(path)[0].flush({ ...month('a'), month: '2026-06-15' });
    await tell('2026-06-02');
    expect(requests(path)).toEqual([]);
    expect(seen).toEqual([null, null, 'a', 'a']);
  });

  it('forgets everything of a customer who leaves, answers on their way included', async () => {
    select(plan(1, 'A'));
    requests(path)[0].flush(month('a'));
    await settled();
    // The first answer is in, so this forced read sends a request that is still open when the
    // customer leaves.
    service.getPendingTransactions(true).subscribe();
    const [late] = requests(path);
    statuses.next(NOT_CONNECTED);
    expect(late.cancelled).toBe(true);
    await settled();
    statuses.next(CONNECTED);
    select(plan(1, 'A'));
    expect(seen.at(-1)).toBeNull();
    // Takes the newest request, however many the sign-in and the selection have caused between
    // them.
    requests(path).at(-1)?.flush(month('again'));
    await settled();
    expect(seen.at(-1)).toBe('again');
  });

  it('groups by kind, the newest first', async () => {
    select(plan(1, 'A'));
    const transactions = [
      parking('p1', '2026-06-01'),
      toll('t1', '2026-06-02'),
      { type: Unknown, badgeNumber: 'x' },
      parking('p2', '2026-06-03'),
      toll('t2', '2026-06-04'),
    ];
    requests(path)[0].flush({ transactions });
    await settled();
    // Parking leads because p1 comes first in the answer. Within a type the later date wins, so p2
    // of 3 June precedes p1 of 1 June, and x is dropped for its unknown type.
    expect(seen.at(-1)).toBe('p2 p1 t2 t1');
  });

  // The second row arrives with a success status, yet without transactions there is nothing to
  // show, so it has to count as a failure too.
  it.each([
    ['a failure', null, DOWN],
    ['an answer without a list', { month: '2026-06-01' }, undefined],
  ])('publishes %s as a failure, and may be asked again', async (_, answer, status) => {
    select(plan(1, 'A'));
    requests(path)[0].flush(answer, status);
    await settled();
    expect(seen.at(-1)).toBe('failed');
    service.getPendingTransactions(true).subscribe();
    expect(requests(path)).toHaveLength(1);
  });

  it('names a receipt after its transaction, and asks for it with the name of the plan', async () => {
    select(plan(1, 'A'));
    const opened = firstValueFrom(service.openReceipt('77'));
    const request = await requested('/customer/pending-transaction/receipt');
    // The name comes from the plan helper, so a plan must be selected before a receipt is opened.
    expect(request.request.params.toString()).toBe('transactionId=77&offerLibelle=Familial');
    request.flush({ content: 'SGVsbG8=' });
    await expect(opened).resolves.toBe(true);
    // Anchored at the end alone, as the key may begin with a folder.
    expect([...phone.files.keys()][0]).toMatch(/Reçu_77\.pdf$/);
  });
});

describe('LastPendingTransactionsService', () => {
  const path = '/customer/last-pending-transaction';
  const customer = { profile: {} as Profile, error: null };
  let service: LastPendingTransactionsService;
  let seen: unknown[];
  const read = () => service.getLastPendingTransactions().subscribe((response) => seen.push(response));

  beforeEach(() => {
    // The subject replays this profile to the service, which is created on the next line.
    profiles.next(customer);
    service = TestBed.inject(LastPendingTransactionsService);
    seen = [];
  });

  it('asks once for all tabs, and says when there is none', async () => {
    read();
    read();
    const [only, ...more] = requests(path);
    expect(more).toEqual([]);
    only.flush(null);
    await settled();
    read();
    // An empty answer is a result: no transaction and no error either. The third reader gets it
    // from what was kept, so three equal entries come from one request.
    expect(seen).toEqual(Array(3).fill({ lastPendingTransaction: null, error: null }));
    expect(requests(path)).toEqual([]);
  });

  it('asks again for who must have the latest, and tells all who wait', async () => {
    read();
    const [early] = requests(path);
    service.getLastPendingTransactions(true).subscribe();
    // A forced read replaces the request under way instead of joining it. The reader of the
    // cancelled one is not lost: it gets the answer to the second.
    expect(early.cancelled).toBe(true);
    requests(path)[0].flush({});
    await settled();
    expect(seen).toEqual([{ lastPendingTransaction: {}, error: null }]);
  });

  it('keeps a failure until it is told to ask again', async () => {
    read();
    requests(path)[0].flush(null, DOWN);
    await settled();
    read();
    service.retry();
    // After the failure neither another reader nor retry() sends a request here; the forced read
    // below does.
    expect(requests(path)).toEqual([]);
    expect(seen).toEqual(Array(2).fill({ lastPendingTransaction: null, error: expect.anything() }));
    service.getLastPendingTransactions(true).subscribe();
    requests(path)[0].flush({});
    expect(seen.at(-1)).toEqual({ lastPendingTransaction: {}, error: null });
  });

  it('does not show one customer what was asked for another', async () => {
    read();
    const [late] = requests(path);
    // A state without a profile ends the request under way. The same customer coming back has to
    // ask anew, and sees the new answer alone.
    profiles.next({ profile: null, error: { message: '' } });
    expect(late.cancelled).toBe(true);
    profiles.next(customer);
    read();
    requests(path)[0].flush({});
    await settled();
    expect(seen.at(-1)).toEqual({ lastPendingTransaction: {}, error: null });
  });
});

describe('What is read anew unasked', () => {
  const month = { month: '2026-06-15', transactions: [] };
  // Returns a function for the table below, so the service is injected inside the test, once
  // TestBed is configured, and not while the table is built. Here a visit differs from a renewal:
  // it calls retry().
  const openLast = (renew: (service: LastPendingTransactionsService) => void) => () => {
    const service = TestBed.inject(LastPendingTransactionsService);
    return { shown: service.getLastPendingTransactions(), renew: () => renew(service), visit: () => service.retry() };
  };

  // Holds the clock at 0, so that data age when the test says so and not with the time it takes to
  // run.
  beforeEach(() => vi.spyOn(Date, 'now').mockReturnValue(0));
  afterEach(() => vi.restoreAllMocks());

  it.each<[string, string, object, () => { shown: Observable<unknown>; renew: () => void; visit?: () => void }]>([
    [
      'invoices',
      '/customer/invoices',
      [],
      () => {
        const service = TestBed.inject(InvoicesService);
        return { shown: service.getInvoices(), renew: () => service.refresh() };
      },
    ],
    [
      'consumptions',
      '/customer/pending-transactions',
      month,
      () => {
        const service = TestBed.inject(PendingTransactionsService);
        return { shown: service.getPendingTransactions(), renew: () => service.refresh() };
      },
    ],
    [
      'last transactions',
      '/customer/last-pending-transaction',
      {},
      openLast(() => profiles.next({ profile: {} as Profile, error: null })),
    ],
    [
      'last transactions, after a message that one has its price,',
      '/customer/last-pending-transaction',
      {},
      openLast((service) => service.getLastPendingTransactions(true).subscribe()),
    ],
  ])('leaves the %s on the screen while it is slow, and when it fails', async (_, path, answer, open) => {
    profiles.next({ profile: {} as Profile, error: null });
    // Rows that give no visit of their own use their renewal for it.
    const { shown, renew, visit = renew } = open();
    const seen: unknown[] = [];
    shown.subscribe((response) => seen.push(response));
    select(plan(1, 'A'));
    requests(path)[0].flush(answer);
    await settled();
    // A copy, because seen goes on growing and would otherwise be compared with itself.
    const known = [...seen];

    for (const failure of [OFFLINE, DOWN]) {
      // Moves the clock one millisecond more than an hour on from its last value: to 3,600,001 in
      // the first round and to 7,200,002 in the second. Invoices count as old after HOUR_MS.
      vi.mocked(Date.now).mockReturnValue(Date.now() + 3_600_001);
      renew();
      const [request] = requests(path);
      // Checked while the request is open and again after it failed: neither a null for loading
      // nor an error may replace what is shown.
      expect(seen).toEqual(known);
      request.flush(null, failure);
      await settled();
      expect(seen).toEqual(known);
    }
    visit(); // tries again, however soon
    requests(path)[0].flush(answer);
    await settled();
    // The clock has not moved since the last failure, yet the visit asked again. Its success adds
    // exactly one entry, equal to the one before.
    expect(seen).toEqual([...known, known.at(-1)]);
  });
});
