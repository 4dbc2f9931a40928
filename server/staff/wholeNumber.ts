import { refuse } from '../core/refuse'

/** Days that the staff can set, wherever they do. */
export const LONGEST_DAYS = 9999

/** What a body says must be one. */
export const wholeNumber = (value: unknown, min: number, max: number): number =>
  Number.isInteger(value) && Number(value) >= min && Number(value) <= max
    ? Number(value)
    : refuse('VALIDATION_ERROR', `${min} ile ${max} arasında tam bir sayı gerekli.`)
