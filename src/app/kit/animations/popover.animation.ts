import type { Animation } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

const animations = new AnimationController();

/** The popover appears in the normal flow of its wrapper instead of beside what opened it. */
export function popoverEnterAnimation(popover: HTMLElement): Animation {
  const part = (selector: string): HTMLElement => popover.shadowRoot!.querySelector(selector)!;

  // Ionic's own animation, which this one replaces, would make the content visible.
  Object.assign(part('.popover-content').style, { position: 'static', opacity: 1 });
  return animations
    .create()
    .addElement(popover)
    .easing('ease-out')
    .duration(500)
    .addAnimation([
      animations.create().addElement(part('ion-backdrop')).fromTo('opacity', 0.01, 0.3),
      animations.create().addElement(part('.popover-wrapper')).fromTo('opacity', 0, 1),
    ]);
}
