/*
 * Defines the browser's push plugin without any methods of its own.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { PushNotifications } from './push-notifications';

export const pushNotifications = browserPlugin<PushNotifications>('PushNotifications', {});
