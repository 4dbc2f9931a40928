import { isRecord } from '@/core/records'

/** What a tap does beside or in place of the rule of its type. */
export type NotificationAction = Record<string, unknown>

/** Comes as a record, or as its JSON text. */
export function readAction(value: unknown): NotificationAction | null {
  try {
    const action = typeof value === 'string' ? JSON.parse(value) : value
    return isRecord(action) ? action : null
  } catch {
    return null
  }
}

/** An id or a name, which some senders write as a number. */
export const actionText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''
