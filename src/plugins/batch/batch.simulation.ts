/*
 * Provides a push SDK that notes most calls in the simulated phone's list instead of sending them
 * anywhere. Event data and user editors first collect their values in memory; these reach the list
 * when an event is tracked or an editor is saved. The object becomes visible to the app once
 * simulateBatch has put it on the global scope.
 */
import { phone } from '../phone/phone';
import type { Batch, BatchEventData, BatchUserDataEditor, BatchValue } from './batch';

const record = (method: string, options?: unknown): void => void phone.calls.push({ plugin: 'Batch', method, options });

class EventData implements BatchEventData {
  readonly tags: string[] = [];
  readonly attributes: Record<string, BatchValue> = {};

  addTag(tag: string): this {
    this.tags.push(tag);
    return this;
  }

  put(key: string, value: BatchValue): this {
    this.attributes[key] = value;
    return this;
  }
}

/**
 * Keeps changes in the order of the calls: setIdentifier('a') and then removeAttribute('b') give
 * [{ identifier: 'a' }, { b: null }]. Without save, nothing is recorded.
 */
class UserEditor implements BatchUserDataEditor {
  private readonly changes: unknown[] = [];

  setIdentifier = (identifier: string | null) => this.change({ identifier });
  setAttribute = (key: string, value: BatchValue) => this.change({ [key]: value });
  /**
   * BatchValue excludes null, so null can stand for a removal.
   */
  removeAttribute = (key: string) => this.change({ [key]: null });
  clearAttributes = () => this.change('clear attributes');

  save(): this {
    record('user.save', this.changes);
    return this;
  }

  private change(change: unknown): this {
    this.changes.push(change);
    return this;
  }
}

const simulation: Batch = {
  setConfig: () => record('setConfig'),
  start: () => record('start'),
  optIn: async () => record('optIn'),
  optOut: async () => record('optOut'),
  push: {
    // Goes to the phone's permissions and drops the answer, as the SDK's method returns nothing.
    requestNotificationAuthorization: () => void phone.ask('notifications'),
    refreshToken: () => record('push.refreshToken'),
    getLastKnownPushToken: async () => 'simulated-push-token',
  },
  user: {
    getInstallationID: async () => 'simulated-installation',
    eventData: EventData,
    trackEvent: (name, label, data) => record('user.trackEvent', { name, label, data }),
    getEditor: () => new UserEditor(),
  },
};

export function simulateBatch(): void {
  // batchSdk() reads this same global name.
  Object.assign(globalThis, { batch: simulation });
}
