import { askOnSheet } from '../sheets/askOnSheet'
import type { DateRange } from './wheelDates'

export type DateQuestion = DateRange & {
  title?: string
  value?: Date
  /** Every turn of the wheel, before "Done". */
  onTurn?: (date: Date) => void
}

/**
 * Wheels for a date, in a sheet; the days of a short range stand on one, with their weekdays. A plain day comes as its
 * noon. Null when it was closed.
 */
export const pickDate = (question: DateQuestion = {}): Promise<Date | null> =>
  askOnSheet(async () => (await import('./DateSheet')).DateSheet, question)
