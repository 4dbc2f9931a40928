import type { SpecialId } from '@protocol/specialIds'
import { useQuery } from '@tanstack/react-query'
import { numberOf } from '@/core/records'
import { serverNow } from '@/core/serverClock'
import { useSessionUser } from '@/core/session'
import { msOf } from '@/core/times'
import { hasSpecialId } from '@/features/people/displayId'
import { i18n } from '@/i18n/i18n'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { ownIdQuery } from './ownId'
import { fmtDays, fmtEnd } from './specialIdText'

const DAY_MS = 86_400_000

/** Asked before another ID takes the place of the own one, and once more when that would have lasted longer. */
export function replaceQuestions(own: SpecialId | undefined, next: string, days: number, now: number): Question[] {
  if (!own || !hasSpecialId({ specialId: own }, now)) return []
  const t = i18n.bind('screens')
  const { value = '', expiresAt } = own
  const look = { icon: 'pricetag-outline', iconColor: colors.warning, no: t('specialId.cancel') } as const
  const first: Question = {
    ...look,
    title: t('specialId.change'),
    message: t('specialId.changeMessage', {
      own: value,
      end: (say) => fmtEnd(say, expiresAt),
      next,
      days: (say) => fmtDays(say, days),
    }),
    yes: t('common:actions.change'),
  }
  const end = expiresAt ? msOf(expiresAt) : Number.POSITIVE_INFINITY
  const nextEnd = numberOf(days) === 0 ? Number.POSITIVE_INFINITY : now + days * DAY_MS
  if (end <= nextEnd) return [first]
  const second: Question = {
    ...look,
    title: t('specialId.lost', { own: value }),
    message: t('specialId.lostMessage', { own: value, next }),
    yes: t('specialId.deleteAndChange'),
    danger: true,
  }
  return [first, second]
}

/** The same for whoever is signed in. */
export function useReplaceQuestions(): (next: string, days: number) => Question[] {
  const { data } = useQuery(ownIdQuery)
  const stored = useSessionUser((user) => user?.specialId)
  const own = data ? data.specialId : stored
  return (next, days) => replaceQuestions(own, next.toUpperCase(), days, serverNow())
}
