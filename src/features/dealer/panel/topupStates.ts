import { i18n } from '@/i18n/i18n'
import type { PillTone } from '@/ui/StatusPill'

const t = i18n.bind('screens')

const tones = { pending: 'warning', approved: 'success', rejected: 'error' } as const

/** How a request for coins stands. What nobody here knows yet is told as the server calls it. */
export function topupState(status = ''): { label: string; tone: PillTone } {
  if (!Object.hasOwn(tones, status)) return { label: status, tone: 'muted' }
  const known = status as keyof typeof tones
  return { label: t(`creatorHub.coinDealer.status.${known}`), tone: tones[known] }
}
