import { dayKey } from '@/core/times'

export const MIN_AGE = 18

/** Who was born on this day or before it is old enough. */
export function latestAdultBirthDate(now = new Date()): Date {
  const date = new Date(now)
  date.setFullYear(date.getFullYear() - MIN_AGE)
  return date
}

export function isAdult(birthDate: Date | null | undefined, now = new Date()): boolean {
  const born = dayKey(birthDate)
  return born !== '' && born <= dayKey(latestAdultBirthDate(now))
}

export const defaultBirthDate = (): Date => new Date(2000, 0, 1)

/** The calendar day as the server wants it: at an hour when it is the same day in Greenwich. In New Zealand, noon isn't. */
export function birthDateText(date: Date): string {
  const time = new Date(date)
  time.setHours(time.getTimezoneOffset() <= -12 * 60 ? 23 : 12, 0, 0, 0)
  return time.toISOString()
}
