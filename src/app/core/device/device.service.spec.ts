/*
 * Checks three services of this folder: what is known about the device, the one-time start signal,
 * and the destinations kept for the back button. Each test takes its service from a fresh
 * injector, so no state passes from one to the next.
 */
import { TestBed } from '@angular/core/testing';

import { LoggerService } from '@core/logging/logger.service';

import { AppStartupService } from './app-startup.service';
import { BackButtonService } from './back-button.service';
import { DeviceService } from './device.service';

describe('DeviceService', () => {
  it('knows the browser it runs in', async () => {
    const device = TestBed.inject(DeviceService);
    await device.loadDeviceInfo();
    // In a browser no installed app is asked for its version, so the built-in one is expected.
    expect(device).toMatchObject({ deviceInfo: { platform: 'web' }, appVersion: '22.10.0-local' });
    expect(device.deviceId).not.toBe('');
  });

  // Only the whole number in front counts: "13.1" is read as 13 and passes, "11.0" as 11 and
  // fails. An empty version gives NaN, which is never at least 12, and iOS 18.5 fails on the
  // platform.
  it.each([
    ['android', '12', true],
    ['android', '13.1', true],
    ['android', '11.0', false],
    ['android', '', false],
    ['ios', '18.5', false],
  ] as const)('%s "%s" is Android 12 or above: %s', (platform, osVersion, expected) => {
    const device = TestBed.inject(DeviceService);
    device.deviceInfo = { platform, osVersion };
    expect(device.isAndroid12OrAbove()).toBe(expected);
  });
});

it('sends the start signal once, and only to those who listen by then', () => {
  const startup = TestBed.inject(AppStartupService);
  const signals: boolean[] = [];
  startup.startViewReadySub.subscribe((ready) => signals.push(ready));
  startup.startViewReady();
  startup.startViewReady();
  // A Subject does not replay, so this late listener gets nothing and the list keeps its single
  // entry.
  startup.startViewReadySub.subscribe((ready) => signals.push(ready));
  expect(signals).toEqual([true]);
});

it('remembers the last destination of a page, and refuses one without', () => {
  const warn = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: LoggerService, useValue: { warn } }] });
  const backButton = TestBed.inject(BackButtonService);
  backButton.registerPageBackButtonNavigation({ pageUrl: '/a', destinationUrl: '/b' });
  backButton.registerPageBackButtonNavigation({ pageUrl: '/a', destinationUrl: '/c' });
  // The empty destination is refused with a warning and leaves '/c' in place.
  backButton.registerPageBackButtonNavigation({ pageUrl: '/a', destinationUrl: '' }, 5);
  expect(backButton.pageHasBackButtonNavigation('/a')).toEqual({ pageUrl: '/a', destinationUrl: '/c' });
  expect(backButton.pageHasBackButtonNavigation('/b')).toBeUndefined();
  expect(warn).toHaveBeenCalledOnce();
});
