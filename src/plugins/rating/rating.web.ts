/*
 * Lets a rating request succeed in the browser without showing anything.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { Rating } from './rating';

export const rating = browserPlugin<Rating>('Rating', { requestRate: async () => {} });
