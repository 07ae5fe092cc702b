/*
 * Gathers subscriptions, skipping missing ones, and ends them together. The list is emptied first,
 * so a collector can be filled again afterwards.
 */
import type { Subscription } from 'rxjs';

/** Subscriptions that end together. */
export class EventsCollector {
  private subscriptions: Subscription[] = [];

  collect(...subscriptions: (Subscription | null | undefined)[]): void {
    this.subscriptions.push(...subscriptions.filter((subscription) => !!subscription));
  }

  unsubscribeAll(): void {
    this.subscriptions.splice(0).forEach((subscription) => subscription.unsubscribe());
  }
}
