/*
 * Gives the numbered members of `AreaAnimationType` names that tell the kinds of animation apart.
 */
import { AreaAnimationType } from './area-animation-type';

export const AreaAnimationKind = {
  nonCommercial: { id: AreaAnimationType._0 },
  commercial: { id: AreaAnimationType._1 },
  menuFrimo: { id: AreaAnimationType._2 },
  menuDuVardo: { id: AreaAnimationType._3 },
  antiGaspi: { id: AreaAnimationType._4 },
} as const;
