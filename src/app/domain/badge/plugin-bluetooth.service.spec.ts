import { TestBed } from '@angular/core/testing';

import { DeviceService } from '@core/device/device.service';
import { APIM_BASE_URL, BLUETOOTH_PLUGIN_URL } from '@core/environment/environment.tokens';
import { BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { phone } from '@plugins/phone/phone';

import { PluginBluetoothService } from './plugin-bluetooth.service';

describe('PluginBluetoothService', () => {
  let service: PluginBluetoothService;
  const tellState = (state: BluetoothCentralState) =>
    phone.emit('EncodageBluetooth', 'encodageCentralUpdateState', { state });
  const { poweredOn, poweredOff } = BluetoothCentralState;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: APIM_BASE_URL, useValue: 'https://gateway.example' },
        { provide: BLUETOOTH_PLUGIN_URL, useValue: '/encodage/v1' },
      ],
    });
    service = TestBed.inject(PluginBluetoothService);
  });

  it('tells all who listen of an event once, and nobody after its listeners are removed, until somebody asks', async () => {
    const [first, second] = [vi.fn(), vi.fn()];
    service.buildEvent('encodageCentralUpdateState').subscribe(({ state }) => first(state));
    service.buildEvent('encodageCentralUpdateState').subscribe(({ state }) => second(state));
    await service.disconnect(); // after this call the plugin has loaded
    tellState(poweredOff);
    expect([first.mock.calls, second.mock.calls]).toEqual([[[poweredOff]], [[poweredOff]]]);

    service.removeAllListners();
    await service.disconnect();
    tellState(poweredOn);
    expect(first).toHaveBeenCalledOnce();

    service.buildEvent('encodageCentralUpdateState');
    await service.disconnect();
    tellState(poweredOn);
    expect(first).toHaveBeenLastCalledWith(poweredOn);
    expect(first).toHaveBeenCalledTimes(2);
  });

  it('readies the encoder for this phone', async () => {
    await TestBed.inject(DeviceService).loadDeviceInfo();
    await service.initialize(30_000);
    const { options } = phone.calls.findLast(({ method }) => method === 'initialize')!;
    expect(options).toEqual({
      endPoint: 'https://gateway.example/encodage/v1',
      timout: 30_000,
      modeEncodage: 'normal',
      phone: {
        appVersion: expect.any(String),
        modele: 'Browser',
        osVersion: phone.osVersion,
        uuid: expect.stringMatching(/./),
        manufacturer: expect.any(String),
        geoloc: null,
        os: 'web',
      },
    });
  });
});
