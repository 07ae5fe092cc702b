import { TestBed } from '@angular/core/testing';

import { MapService } from './map.service';

import { DomNativeService } from './dom-native.service';

describe('DomNativeService', () => {
  const nextTurn = () => new Promise((resolve) => setTimeout(resolve));

  it('sends what lies in the traced elements, again after changes, until the page takes all touches', async () => {
    const sent: string[] = [];
    const sendOutput = (elements: Element[]) => sent.push(elements.map(({ tagName }) => tagName).join(' '));
    TestBed.configureTestingModule({ providers: [{ provide: MapService, useValue: { sendOutput } }] });
    const service = TestBed.inject(DomNativeService);
    const bar = document.createElement('footer');
    bar.innerHTML = '<p></p><script></script><button></button>';
    document.body.append(bar);

    service.sendEmptyRectList();
    service.simpleTrace([bar]);
    bar.firstElementChild!.className = 'open';
    await vi.waitFor(() => expect(sent).toHaveLength(3));
    bar.append(document.createElement('i'));
    await vi.waitFor(() => expect(sent).toHaveLength(4));
    // The full-screen call disconnects the observer before this change is reported, so no further
    // list follows BODY.
    bar.className = 'closed';
    service.sendFullScreenRect();
    await nextTurn();
    bar.className = 'open';
    await nextTurn();
    // SCRIPT is missing because browsers give it display: none.
    expect(sent).toEqual(['', 'P BUTTON', 'P BUTTON', 'P BUTTON I', 'BODY']);
    bar.remove();
  });
});
