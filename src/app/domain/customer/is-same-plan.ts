import type { Plan } from './plan';

type PlanNumbers = Partial<Pick<Plan, 'id' | 'customerReference'>>;

/** Plans of two accounts may have the same `id`. */
export const isSamePlan = (a: PlanNumbers, b?: PlanNumbers | null): boolean =>
  !!b && a.id === b.id && a.customerReference === b.customerReference;
