/*
 * Hands `slideSheet` modals whose sheets report made-up animations, and checks that a closing one
 * is neither cancelled nor joined by a slide.
 */
import { slideSheet } from './slide-sheet';

it('leaves the closing of a modal alone, however late the sheet is made to slide and its content changes', async () => {
  const animation = (playState: AnimationPlayState) => ({ playState, cancel: vi.fn(), commitStyles: vi.fn() });
  const [arrival, closing] = [animation('finished'), animation('running')];
  const open = (...animations: object[]) => {
    const modal = document.createElement('div');
    modal.attachShadow({ mode: 'open' }).innerHTML = '<div class="modal-wrapper"></div>';
    const animate = vi.fn();
    Object.assign(modal.shadowRoot!.firstElementChild!, { animate, getAnimations: () => animations });
    modal.innerHTML = '<p></p>';
    slideSheet(modal);
    return { animate, content: modal.firstElementChild as HTMLElement, animations };
  };
  open(closing);

  const { animate, content, animations } = open(arrival);
  expect(arrival.cancel).toHaveBeenCalledOnce();
  // `getAnimations` returns this same array, so the sheet now reports the closing animation.
  animations.splice(0, 1, closing);
  // Outside the document the height was 0. With 90 it differs, so equal heights are not what stops
  // the slide.
  Object.defineProperty(content, 'offsetHeight', { value: 90 });
  content.textContent = 'Closed';
  await Promise.resolve();
  expect([closing.cancel, animate].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});
