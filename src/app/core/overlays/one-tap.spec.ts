/*
 * Clicks every button on the page once while the work hangs on an open promise and once after it
 * has ended, and compares which clicks reach the document.
 */
import { oneTap } from './one-tap';

it('takes a tap on what comes up while work runs, and none beside it', async () => {
  document.body.innerHTML = '<button></button><ion-modal><button></button></ion-modal>';
  const taps: string[] = [];
  const tap = (): void => document.querySelectorAll('button').forEach((button) => button.click());
  document.onclick = ({ target }) => taps.push((target as Element).parentElement!.id || 'below');

  const opening = Promise.withResolvers<void>();
  const opened = oneTap(() => opening.promise);
  document.body.insertAdjacentHTML('beforeend', '<ion-modal id="new"><button></button></ion-modal>');
  tap();
  expect(taps).toEqual(['new']);

  opening.resolve();
  await opened;
  tap();
  // In document order: the page's own button and the older modal's, whose parents have no id, then
  // the new modal's.
  expect(taps).toEqual(['new', 'below', 'below', 'new']);
});
