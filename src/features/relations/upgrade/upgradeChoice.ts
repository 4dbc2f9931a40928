import type { CpUpgradeConfig, CpUpgradeType, PaidAnswer } from '@protocol/relations'
import { numberOf } from '@/core/records'
import { dateText, msOf } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'
import { upgradeName } from '../coupleTypes'

const DAY_MS = 86_400_000

export type UpgradeChoice = {
  /** What can be bought, in order. Empty: nothing, for these two. */
  types: readonly CpUpgradeType[]
  chosen: CpUpgradeType | undefined
  /** "renew": more days of what runs. "replace": it ends for something else. */
  mode: 'first' | 'renew' | 'replace'
  /** An invitation waits for an answer. Until then nothing is sold. */
  isWaiting: boolean
}

/** What somebody can buy, and what it would mean. `picked`: the key of what they have tapped. */
export function upgradeChoice(config: CpUpgradeConfig | null | undefined, picked = ''): UpgradeChoice {
  const { enabled, bonded, saleType, saleInvite } = config ?? {}
  const types = enabled && bonded ? onSale(config?.types) : []
  const typeOf = (key: string | null | undefined) => types.find((type) => type.key === key)
  const chosen = typeOf(picked) ?? typeOf(saleType) ?? types[0]
  const mode = !saleType ? 'first' : chosen?.key === saleType ? 'renew' : 'replace'
  return { types, chosen, mode, isWaiting: Boolean(saleInvite) }
}

const onSale = (types: CpUpgradeConfig['types']): CpUpgradeType[] =>
  (types ?? []).filter((type) => type?.enabled).sort((one, other) => (one.order ?? 0) - (other.order ?? 0))

/** Whether the partner has yet to agree. The answer to a repeat may not say; more days of what runs hold at once. */
export const isInvitation = ({ result, alreadyProcessed }: PaidAnswer, mode: UpgradeChoice['mode']): boolean =>
  result ? result === 'INVITE_CREATED' : alreadyProcessed === true && mode !== 'renew'

/** When a renewed upgrade ends. */
export function newEnd(config: CpUpgradeConfig, { days }: CpUpgradeType, now: number): string {
  const end = msOf(config.saleExpiresAt) || now
  return dateText(Math.max(end, now) + days * DAY_MS, 'dd.MM.yyyy')
}

type Say = Translate<'screens'>

/** The upgrade that runs, by name. */
const present =
  ({ saleType, saleLabel }: CpUpgradeConfig) =>
  (say: Say) =>
    upgradeName(say, saleType, saleLabel)

/** What follows from the choice, in a line. */
export function choiceNote(t: Say, config: CpUpgradeConfig, { chosen, mode, isWaiting }: UpgradeChoice): string {
  if (isWaiting) return t('cpUpgrade.pendingNote')
  if (!chosen) return ''
  if (mode === 'renew') return t('cpUpgrade.extendNote', { count: chosen.days })
  if (mode === 'replace') return t('cpUpgrade.replaceNote', { label: present(config) })
  return t('cpUpgrade.inviteNote', { hours: config.inviteHours ?? 0 })
}

/** What is asked before an upgrade that runs is changed. '' where nothing runs. */
export function changeQuestion(
  t: Say,
  config: CpUpgradeConfig | null | undefined,
  { chosen, mode }: UpgradeChoice,
  name: string,
  now: number,
): string {
  if (!config || !chosen || mode === 'first') return ''
  const { price, days } = chosen
  const label = present(config)
  const left = numberOf(config.saleDaysLeft)
  const question =
    mode === 'renew'
      ? t('cpUpgrade.renewContent', {
          name,
          label,
          left,
          total: left + numberOf(days),
          date: newEnd(config, chosen, now),
        })
      : t('cpUpgrade.replaceContent', { name, label, left, next: (say) => upgradeName(say, chosen.key, chosen.label) })
  const cost = t('cpUpgrade.costLine', { price, count: days })
  return `${question}\n\n${cost}`
}
