import { formatCurrency } from '@angular/common';

/** One bar, or one part of the ring. */
export interface ChartPart {
  label: string;
  /** In euros. */
  value: number;
  /** One of the theme's colours, by its name; a ring needs them to tell its parts apart. */
  color?: 'secondary' | 'dark';
  /** What a press on the bar leads to, in words. Without it the bar cannot be picked. */
  action?: string;
}

export const formatEuros = (value: number): string => formatCurrency(value, 'fr', '€', '', '0.2-2');
