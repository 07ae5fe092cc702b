import { definePlugin } from '../define-plugin';

export interface Rating {
  /** Shows the store's rating prompt for the app of this identifier. */
  requestRate(app: { value: string }): Promise<void>;
}

export const Rating = definePlugin<Rating>('Rating', () => import('./rating.web').then((module) => module.rating));
