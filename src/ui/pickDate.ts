import { askOnSheet } from './askOnSheet'

export type DateQuestion = {
  title?: string
  value?: Date
  min?: Date
  max?: Date
  /** Hours and minutes too. */
  minutes?: boolean
  /** Every turn of the wheel, before "Done". */
  onTurn?: (date: Date) => void
}

/** A wheel of dates in a sheet. A plain day comes as its noon. Null when it was closed. */
export const pickDate = (question: DateQuestion = {}): Promise<Date | null> =>
  askOnSheet(async () => (await import('./DateSheet')).DateSheet, question)
