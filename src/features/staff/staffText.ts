import { dateText } from '@/core/times'

/** When something was sent, as the staff's pages write it everywhere. '' without a time. */
export const whenTR = (time: string | undefined): string => dateText(time, 'dd.MM HH:mm')

/** The same with its year. */
export const momentTR = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy HH:mm')

export const dayTR = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy')

/** What people go by on these pages, whoever hides. */
export const nameOf = (user: { username?: string; fullName?: string } | null | undefined, unknown = '—'): string =>
  user?.username || user?.fullName || unknown
