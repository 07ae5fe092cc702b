import { Injectable } from '@angular/core';

import { Preferences } from '@plugins/preferences/preferences';

/**
 * Small values kept across launches, as JSON in the device's preferences. All keys share one flat namespace with the
 * services that write there directly, so a new key must be new to the whole app.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** A write that fails is dropped: the next read then gives the older value. */
  async set(key: string, value: unknown): Promise<void> {
    await Preferences.set({ key, value: JSON.stringify(value) }).catch(() => {});
  }

  /**
   * Undefined when the key is absent, or when its value is no JSON or not as expected: such a value is removed. Dates
   * come back as ISO texts.
   */
  async get<T>(key: string, isExpected: (value: T) => boolean = () => true): Promise<T | undefined> {
    const { value } = await Preferences.get({ key }).catch(() => ({ value: null }));
    if (!value) {
      return undefined;
    }
    try {
      const stored = JSON.parse(value) as T;
      if (isExpected(stored)) {
        return stored;
      }
    } catch {
      // A text that is no JSON is treated like an unexpected value.
    }
    await this.remove(key).catch(() => {});
    return undefined;
  }

  remove(key: string): Promise<void> {
    return Preferences.remove({ key });
  }
}

export const isText = (value: string): boolean => typeof value === 'string';
