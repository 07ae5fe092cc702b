/*
 * Builds the enter and leave animations of a modal from one shared fade of its backdrop and its
 * wrapper. Entering takes 600 ms and leaving 400 ms, with the opacity ranges reversed.
 */
import type { Animation } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

const animations = new AnimationController();

const STILL = 'translate3d(0, 0, 0)';

/** The modal appears over a darkening page, without moving. */
export function customModalEnterAnimation(modal: HTMLElement): Animation {
  return fade(modal, [0.01, 0.4], [0, 1]).duration(600).beforeAddClass('show-modal');
}

export function customModalLeaveAnimation(modal: HTMLElement): Animation {
  return fade(modal, [0.4, 0], [1, 0]).duration(400);
}

/**
 * Each pair runs from its first value to its second. Both parts are looked up in the shadow root,
 * so the modal must be rendered before this is called.
 */
function fade(modal: HTMLElement, backdrop: [number, number], wrapper: [number, number]): Animation {
  return animations
    .create()
    .addElement(modal)
    .easing('ease-out')
    .addAnimation([
      animations
        .create()
        .addElement(modal.shadowRoot!.querySelector('ion-backdrop')!)
        .fromTo('opacity', ...backdrop),
      animations
        .create()
        .addElement(modal.shadowRoot!.querySelector('.modal-wrapper')!)
        .beforeStyles({ opacity: wrapper[0], transform: STILL })
        .fromTo('opacity', ...wrapper)
        .fromTo('transform', STILL, STILL),
    ]);
}
