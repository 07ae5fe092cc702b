import { Pipe, type PipeTransform } from '@angular/core';

import { PlanType } from './plan-type';

/** The number of a charging pass in groups of four; a toll badge's as it is. */
@Pipe({ name: 'formatTransponderNumber' })
export class FormatTransponderNumberPipe implements PipeTransform {
  transform<T extends string | null | undefined>(number: T, planType?: PlanType | null): T | string {
    return number && planType === PlanType.Emsp ? number.replace(/.{4}/g, '$& ') : number;
  }
}
