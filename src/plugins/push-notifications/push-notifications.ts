/*
 * Narrows Capacitor's push plugin to adding and removing listeners, and passes on two of its types
 * so that callers can import everything from here.
 */
import type { ActionPerformed, PushNotificationSchema, PushNotificationsPlugin } from '@capacitor/push-notifications';

import { definePlugin } from '../define-plugin';

export type { ActionPerformed, PushNotificationSchema };
export type PushNotifications = Pick<PushNotificationsPlugin, 'addListener' | 'removeAllListeners'>;

export const PushNotifications = definePlugin<PushNotifications>('PushNotifications', () =>
  import('./push-notifications.web').then((module) => module.pushNotifications),
);
