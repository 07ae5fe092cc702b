/** A toll-badge plan or a charging-pass plan. */
export enum PlanType {
  Telepeage = 'Telepeage',
  Emsp = 'Emsp',
}
