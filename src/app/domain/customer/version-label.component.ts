/*
 * Shows one of two texts and switches between them when the host is clicked twice within 2.5
 * seconds. Clicks feed a counter and a timer, which are cleared together when the time is up or
 * the pair is complete. The switch changes bottomLabel, from which isVersion and the template
 * follow. The installation id comes separately, from a promise started in the constructor.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';

import { AccountBottomLabel } from './account/account-bottom-label';
import { BatchPluginService } from './batch-plugin.service';

const TAP_WINDOW_MS = 2500;
const TAPS = 2;

/** The app's version; two quick taps show what identifies this installation, and two more the version again. */
@Component({
  selector: 'app-version-label',
  imports: [TranslatePipe],
  template: `
    @if (isVersion()) {
      {{ 'pages.assistance.version-label' | translate }} {{ appVersion }}
    } @else {
      Install {{ installationId() }}
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 44px;
      padding-top: 14px;
      text-align: center;
      user-select: text;
    }
  `,
  host: { class: 'soft', '(click)': 'countTap()' },
})
export class VersionLabelComponent {
  protected readonly appVersion = inject(DeviceService).appVersion;
  /**
   * This text stays when the plugin answers with an empty id or fails.
   */
  protected readonly installationId = signal('InstallationId');
  /**
   * It may name bottomLabel before that field exists, because a computed runs at its first read
   * and not at its creation.
   */
  protected readonly isVersion = computed(() => this.bottomLabel() === AccountBottomLabel.AppVersion);
  private readonly bottomLabel = signal(AccountBottomLabel.AppVersion);
  private clickCount = 0;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const loggerService = inject(LoggerService);
    inject(BatchPluginService)
      .getInstallationId()
      .then((id) => id && this.installationId.set(id))
      .catch((error) => loggerService.warn('No installation id', error));
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected countTap(): void {
    // A later tap finds the timer set and does not extend the window.
    this.timer ??= setTimeout(() => this.resetTaps(), TAP_WINDOW_MS);
    this.clickCount++;
    if (this.clickCount === TAPS) {
      // Adds one and wraps to 0 after InstallationId, so the enum must stay numeric and
      // InstallationId its highest label.
      this.bottomLabel.update((label) => (label + 1) % (AccountBottomLabel.InstallationId + 1));
      this.resetTaps();
    }
  }

  private resetTaps(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.clickCount = 0;
  }
}
