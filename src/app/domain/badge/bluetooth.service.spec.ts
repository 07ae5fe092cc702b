import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';

import { BluetoothService } from './bluetooth.service';

const base64 = (text: string): string => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

describe('the subscription check', () => {
  it.each<[object | null, number, string, string?]>([
    [{ isValid: true, errorCode: 207, bluetoothToken: base64('{"Value":"é"}') }, 200, 'validé', '{"Value":"é"}'],
    [{ isValid: true }, 200, 'validé'],
    [{ isValid: true, bluetoothToken: '%' }, 200, 'validé'],
    [{ isValid: true, bluetoothToken: base64('Value=1') }, 200, 'validé'],
    [{ isValid: false, errorCode: 207 }, 200, 'encours'],
    [{ isValid: false, errorCode: 208 }, 200, 'nonvalidé'],
    [{ isValid: false, errorCode: 201 }, 200, 'n°seriegrillé'],
    [{ isValid: false, errorCode: 200 }, 200, 'inconnu'],
    [{ isValid: false, errorCode: '207' }, 200, 'inconnu'],
    [null, 200, 'inconnu'],
    [{}, 500, 'inconnu'],
  ])('takes %j with status %i for "%s"', async (answer, status, bluetoothSuscriptionState, bluetoothToken) => {
    TestBed.configureTestingModule({
      providers: [environment.providers, provideHttpClient(), provideHttpClientTesting()],
    });
    const result = TestBed.inject(BluetoothService).checkBluetoothSubscription('3014 0271 8356\t0429');
    const call = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
    expect(call.request.body).toEqual({ badgeSerialNumber: '3014027183560429' });
    call.flush(answer, { status, statusText: 'Answered' });
    expect(await result).toEqual({
      bluetoothSuscriptionState,
      ...(bluetoothToken !== undefined && { bluetoothToken }),
    });
  });
});
