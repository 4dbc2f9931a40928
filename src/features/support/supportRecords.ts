import { ApiError } from '@protocol/apiError'
import type { SupportFaqCategory, SupportFaqItem } from '@protocol/support'
import { isRecord, textIn } from '@/core/records'

const recordsIn = (list: unknown): Record<string, unknown>[] =>
  Array.isArray(list) ? list.filter((record) => isRecord(record) && textIn(record, '_id')) : []

/** With a null in the place of the list there are none. Without either it isn't known whether there are any. */
export function rowsIn<Row extends { _id: string }>(list: readonly (Row | null)[] | null | undefined): Row[] {
  if (list !== null && !Array.isArray(list)) throw new ApiError('refused', '')
  return recordsIn(list) as Row[]
}

export const faqItems = (list: unknown): SupportFaqItem[] =>
  recordsIn(list).flatMap(({ _id, question }) => (question ? { _id: String(_id), question: String(question) } : []))

/** Categories without a question have nothing to choose. */
export const faqCategories = (list: unknown): SupportFaqCategory[] =>
  recordsIn(list)
    .map((category) => ({ ...(category as SupportFaqCategory), items: faqItems(category.items) }))
    .filter(({ items }) => items.length > 0)
