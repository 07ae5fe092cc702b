/*
 * Drives the loader through its inputs and checks when it shows, what it draws and what it asks of
 * the tab bar. Time is faked, so the minimum display time can be stepped through exactly. The tabs
 * service is a stub that records each requested visibility in order, and the navigation is a mock,
 * so no real page is needed.
 */
import { type ComponentRef } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';

import { TabsService } from '@core/routing/tabs.service';

import { PelmLoaderComponent } from './pelm-loader.component';

describe('PelmLoaderComponent', () => {
  // Says whether the page wants its tabs hidden. It is shared by all tests and therefore reset
  // before each.
  const hideTabs = new BehaviorSubject(false);
  const back = vi.fn();
  let tabs: boolean[];
  let fixture: ComponentFixture<PelmLoaderComponent>;
  let loader: ComponentRef<PelmLoaderComponent>;
  let element: HTMLElement;

  beforeEach(() => {
    // Comes before the component is created, so that the timers it starts are the fake ones.
    vi.useFakeTimers();
    tabs = [];
    hideTabs.next(false);
    const tabsService: Partial<TabsService> = {
      getRoutingDataHideTabs: () => hideTabs,
      setTabsVisibility: (visible) => tabs.push(visible),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: TabsService, useValue: tabsService },
        { provide: NavController, useValue: { back } },
      ],
    });
    fixture = TestBed.createComponent(PelmLoaderComponent);
    loader = fixture.componentRef;
    element = fixture.nativeElement as HTMLElement;
  });

  afterEach(() => vi.useRealTimers());

  function set(inputs: Partial<Record<keyof PelmLoaderComponent, unknown>>): void {
    Object.entries(inputs).forEach(([name, value]) => loader.setInput(name, value));
    // Lets the component react to the new inputs before anything is checked.
    TestBed.tick();
  }

  // Moves the clock on from where it stands, so successive calls add up.
  function isShownAfter(milliseconds: number): boolean {
    vi.advanceTimersByTime(milliseconds);
    TestBed.tick();
    return !element.hidden;
  }

  it('stays for a second and a half, while the tabs come back at once', () => {
    set({ loading: true });
    isShownAfter(200);
    set({ loading: false });
    expect(tabs).toEqual([false, true]);
    // Counted from the start of loading: 200 + 1290 = 1490 ms is still within the second and a
    // half, and 20 ms more make 1510.
    expect([isShownAfter(1290), isShownAfter(20)]).toEqual([true, false]);
  });

  it('gives the tabs back when it goes while it loads', () => {
    set({ loading: true });
    fixture.destroy();
    // Destroying the component has to undo the hiding, or the next page would be left without
    // tabs.
    expect(tabs).toEqual([false, true]);
  });

  it('forgets to hide when loading starts again', () => {
    set({ loading: false });
    set({ loading: true });
    // Well past the minimum time, so a hide left over from the first input would have shown by
    // now.
    expect(isShownAfter(2000)).toBe(true);
    set({ loading: false });
    TestBed.tick();
    // The minimum time has long passed, so no further waiting is due.
    expect(isShownAfter(0)).toBe(false);
  });

  // An error rules out both the animated logo and the pulsing, whatever the other input says.
  it.each([
    [{}, 'animated-y', false],
    [{ hideYLogoAnimation: true }, 'roads', true],
    [{ errorHasOccurred: true }, 'roads', false],
    [{ errorHasOccurred: true, hideYLogoAnimation: true }, 'roads', false],
  ])('with %j shows %s, pulsing: %s', (inputs, picture, pulses) => {
    set(inputs);
    const illustration = element.querySelector<HTMLElement>('.illustration')!;
    expect(illustration.style.backgroundImage).toContain(picture);
    expect(illustration.classList.contains('animate-opacity')).toBe(pulses);
  });

  // The last column lists the calls to the tabs service: a full loader hides the tabs once and
  // keeps them hidden after a failure, while a small one, or one told to keep the tab bar, makes
  // no call.
  it.each([
    [{}, true, [false]],
    [{ forceKeepTabbar: true }, true, []],
    [{ small: true }, false, []],
  ])('after a failure with %j can be cancelled: %s', (inputs, cancels, tabsSeen) => {
    set({ ...inputs, loading: false, errorHasOccurred: true });
    expect(!!element.querySelector('app-secondary-button')).toBe(cancels);
    expect(tabs).toEqual(tabsSeen);
  });

  it('asks for a new try and stays, or goes back and leaves the tabs as the page wants them', () => {
    const refresh = vi.fn();
    loader.instance.refresh.subscribe(refresh);
    // With this the page itself wants no tabs, so cancelling must end with false rather than bring
    // them back.
    hideTabs.next(true);
    set({ errorHasOccurred: true });
    element.querySelector<HTMLElement>('.button')!.click();
    expect(refresh).toHaveBeenCalledOnce();
    expect(isShownAfter(2000)).toBe(true);
    loader.instance.onCancel();
    expect(isShownAfter(0)).toBe(false);
    expect(back).toHaveBeenCalledOnce();
    expect(tabs.at(-1)).toBe(false);
  });
});
