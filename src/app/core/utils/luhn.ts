/** Whether a number has the right check digit. It may contain white space and dashes. */
export function isValidLuhn(text: string): boolean {
  if (/[^\d\s-]/.test(text)) {
    return false;
  }
  const digits = text.replace(/\D/g, '');
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 === 0 ? 1 : 2);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}
