import type { Party, PartyConfig } from '@protocol/parties'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { statusLabel } from '../partyStatus'
import { cancelText } from '../partyTexts'

export type PartyReview = { icon: IconName; color: string; title: string; lines: string[]; fee?: string }

/** What hosts learn of their own party until it begins, or because it doesn't. */
export function partyReview(
  t: Translate<'liveRoom'>,
  party: Party,
  config: PartyConfig | null | undefined,
): PartyReview | null {
  const { isMine, status, rejectReason, refunded } = party
  if (!isMine || !Object.hasOwn(looks, status)) return null
  const fee = grouped(numberOf(party.fee))
  const back = refunded ? [t('partySquare.refunded', { fee })] : []
  const lines = {
    pending: [t('partySquare.pendingNote')],
    upcoming: [t('partySquare.approvedNote')],
    rejected: [...(rejectReason ? [t('partySquare.reason', { reason: rejectReason })] : []), ...back],
    cancelled: [cancelText(t, party, config ?? undefined), ...back],
  }
  const reviewed = status as keyof typeof looks
  return {
    ...looks[reviewed],
    title: statusLabel(t, status),
    lines: lines[reviewed],
    fee: numberOf(party.fee) > 0 ? fee : undefined,
  }
}

const looks = {
  pending: { icon: 'time-outline', color: colors.gold },
  rejected: { icon: 'close-circle-outline', color: colors.error },
  cancelled: { icon: 'ban-outline', color: colors.error },
  upcoming: { icon: 'checkmark-circle-outline', color: colors.primary },
} satisfies Record<string, Pick<PartyReview, 'icon' | 'color'>>
