/** The part of the push service's SDK that the app uses. The phone's shell or the simulated phone provides it. */
export interface Batch {
  setConfig(keys: { androidAPIKey: string; iOSAPIKey: string }): void;
  start(): void;
  optIn(): Promise<void>;
  optOut(): Promise<void>;
  push: {
    requestNotificationAuthorization(): void;
    refreshToken(): void;
    getLastKnownPushToken(): Promise<string | undefined>;
  };
  user: {
    /**
     * A class, not an instance: callers construct it with `new`, fill it and hand it to
     * trackEvent.
     */
    eventData: new () => BatchEventData;
    getInstallationID(): Promise<string | undefined>;
    getEditor(): BatchUserDataEditor;
    trackEvent(name: string, label?: string, data?: BatchEventData): void;
  };
}

/**
 * Null is left out, so an attribute is removed through removeAttribute, not by setting it.
 */
export type BatchValue = string | number | boolean | Date;

export interface BatchEventData {
  addTag(tag: string): this;
  put(key: string, value: BatchValue): this;
}

/**
 * Each method returns the editor for chaining; save() ends the chain.
 */
export interface BatchUserDataEditor {
  setIdentifier(identifier: string | null): this;
  setAttribute(name: string, value: BatchValue): this;
  removeAttribute(name: string): this;
  clearAttributes(): this;
  save(): this;
}

/**
 * Looks the global up at each call, so an SDK that arrives later is still found. Callers must
 * handle undefined until then.
 */
export const batchSdk = (): Batch | undefined => (globalThis as { batch?: Batch }).batch;
