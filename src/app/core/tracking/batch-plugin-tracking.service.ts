/*
 * Passes events, attributes and the user's identifier to the push SDK. Every public method goes
 * through `use`, which looks up the SDK and drops the call when there is none. Changes to the user
 * also go through `edit`, which opens an editor, applies one change and saves it.
 */
import { Injectable, inject } from '@angular/core';

import { LoggerService } from '@core/logging/logger.service';
import { batchSdk, type Batch, type BatchUserDataEditor, type BatchValue } from '@plugins/batch/batch';

/** Sends the user's events and attributes to the push service. Without that service's SDK it does nothing. */
@Injectable({ providedIn: 'root' })
export class BatchPluginTrackingService {
  private readonly loggerService = inject(LoggerService);

  trackEvent(name: string, label?: string, tags: string[] = [], attributes: Record<string, unknown> = {}): void {
    this.use(({ user }) => {
      const data = new user.eventData();
      tags.forEach((tag) => data.addTag(tag));
      Object.entries(attributes).forEach(([key, value]) => data.put(key, value as BatchValue));
      // Anything but a-z, 0-9 and "_" becomes "_", capitals and accented letters too:
      // "je-me-connecte!" is sent as "je_me_connecte_".
      user.trackEvent(name.replace(/[^a-z0-9_]/g, '_'), label, data);
    });
  }

  /** Only dates, booleans, numbers and texts can be attributes. */
  addUserAttribute(name: string, value: unknown): void {
    // A value of another type sets nothing, though the editor is still saved.
    this.edit((editor) => isAttributeValue(value) && editor.setAttribute(name, value));
  }

  removeUserAttribute(name: string): void {
    this.edit((editor) => editor.removeAttribute(name));
  }

  setUserId(identifier: string): void {
    this.edit((editor) => editor.setIdentifier(identifier));
  }

  unsetUserData(): void {
    // Taking away the identifier alone would leave the attributes, so both go in one save.
    this.edit((editor) => editor.clearAttributes().setIdentifier(null));
  }

  private edit(change: (editor: BatchUserDataEditor) => unknown): void {
    this.use(({ user }) => {
      const editor = user.getEditor();
      change(editor);
      editor.save();
    });
  }

  /**
   * Asks for the SDK anew at each call, so nothing here keeps a reference to it.
   */
  private use(action: (sdk: Batch) => void): void {
    const sdk = batchSdk();
    this.loggerService.debug(`Batch plugin: plugin is ${sdk ? '' : 'not '}available`);
    if (sdk) {
      action(sdk);
    }
  }
}

const isAttributeValue = (value: unknown): value is BatchValue =>
  value instanceof Date || ['boolean', 'number', 'string'].includes(typeof value);
