import type { PartyConfig } from '@protocol/parties'
import { grouped } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { InfoSection } from '../InfoSheet'
import { fmtLead, partyLimits, typeLabel } from '../partyTexts'

/** What holds for parties, with the service's own figures as far as they are known. */
export function partyRules(t: Translate<'liveRoom'>, config: PartyConfig | null | undefined): InfoSection[] {
  const limits = { ...partyLimits, ...config }
  const durations = Array.isArray(limits.durations) ? limits.durations.filter(Boolean) : partyLimits.durations
  const fees = (say: Translate<'liveRoom'>) =>
    recordsIn(config?.types)
      .map(({ key, fee }) => say('partySquare.feeItem', { type: typeLabel(say, key), fee: grouped(fee) }))
      .join(' · ') || '—'
  const lines = [
    t('partySquare.rule1'),
    t('partySquare.rule2', {
      lead: (say) => fmtLead(say, limits.minLeadMinutes),
      days: limits.maxLeadDays,
      durations: durations.join(' / '),
    }),
    t('partySquare.rule3', { fees }),
    t('partySquare.rule4'),
    t('partySquare.rule5', { max: limits.maxOpen }),
    t('partySquare.rule6', { min: limits.minSubscribers }),
    t('partySquare.rule7'),
    t('partySquare.rule8'),
  ]
  return [{ lines }]
}
