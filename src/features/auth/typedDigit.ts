import { plainDigits } from '@/core/plainDigits'

/**
 * What was typed into a box that held `before`. A fast key comes before the old digit is selected;
 * the new one then stands on either side of it.
 */
export function typedDigit(text: string, before = ''): string {
  const digits = plainDigits(text).replace(/\D/g, '')
  return digits.length > 1 ? digits.replace(before, '').slice(-1) : digits
}
