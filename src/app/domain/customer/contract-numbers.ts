/*
 * Cuts a plan's customer reference into its parts by position and adds the plan's id as contract
 * number.
 */
import type { Plan } from './plan';

/** The parts of a toll plan's reference, as the subscriber's web site wants them. */
export interface CustomerContractNumbers {
  countryCode: string;
  companyCode: string;
  accountNumber: string;
  contractNumber: string;
  uniqueContractNumber: string;
}

export function contractNumbersOf({ id, customerReference }: Plan): CustomerContractNumbers {
  // Spaces would shift the positions below. "250 04 1234567" with id 3 gives "250", "04",
  // "1234567" and "03", together "25004123456703".
  const reference = customerReference.replace(/\s/g, '');
  const countryCode = reference.slice(0, 3);
  const companyCode = reference.slice(3, 5);
  const accountNumber = reference.slice(5, 12);
  const contractNumber = String(id).padStart(2, '0');
  const uniqueContractNumber = countryCode + companyCode + accountNumber + contractNumber;
  return { countryCode, companyCode, accountNumber, contractNumber, uniqueContractNumber };
}
