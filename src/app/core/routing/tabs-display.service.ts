/*
 * Holds one flag that callers set and the subscribers of `getTabsBlur` follow.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

/** Blurs the tabs' content behind what must be read first. */
@Injectable({ providedIn: 'root' })
export class TabsDisplayService {
  /**
   * Subscribers get a value at once, at first false. Calls are not counted: one unblur ends
   * several blurs.
   */
  private readonly tabsBlur$ = new BehaviorSubject(false);

  blurTabsContent(): void {
    this.setTabsBlur(true);
  }

  unBlurTabsContent(): void {
    this.setTabsBlur(false);
  }

  setTabsBlur(blur: boolean): void {
    this.tabsBlur$.next(blur);
  }

  getTabsBlur(): Observable<boolean> {
    return this.tabsBlur$.asObservable();
  }
}
