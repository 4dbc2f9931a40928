import type { CpUpgradeConfig, CpUpgradeType } from '@protocol/relations'
import { numberOf } from '@/core/records'
import { dateText, msOf } from '@/core/times'
import { i18n } from '@/i18n/i18n'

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

/** When a renewed upgrade ends. */
export function newEnd(config: CpUpgradeConfig, { days }: CpUpgradeType, now: number): string {
  const end = msOf(config.saleExpiresAt) || now
  return dateText(Math.max(end, now) + days * DAY_MS, 'dd.MM.yyyy')
}

const text = (key: string, words: string, values?: Record<string, string | number>) =>
  i18n.t(`screens:cpUpgrade.${key}`, words, values)

/** What follows from the choice, in a line. */
export function choiceNote(config: CpUpgradeConfig, { chosen, mode, isWaiting }: UpgradeChoice): string {
  if (isWaiting) return text('pendingNote', 'Bekleyen bir yükseltme daveti var. Önce o sonuçlanmalı.')
  if (!chosen) return ''
  if (mode === 'renew') {
    const words = 'Bu tür şu an aktif. Satın aldığında kalan süreye {{days}} gün eklenir.'
    return text('extendNote', words, { days: chosen.days })
  }
  if (mode === 'replace') {
    const words = 'Partnerin kabul ettiğinde mevcut {{label}} ilişkisinin YERİNE geçer; süreler birleştirilmez.'
    return text('replaceNote', words, { label: config.saleLabel ?? '' })
  }
  const words = 'Partnerine davet gider; {{hours}} saat içinde kabul etmezse coin iade edilir.'
  return text('inviteNote', words, { hours: config.inviteHours ?? 0 })
}

/** What is asked before an upgrade that runs is changed. '' where nothing runs. */
export function changeQuestion(
  config: CpUpgradeConfig | null | undefined,
  { chosen, mode }: UpgradeChoice,
  name: string,
  now: number,
): string {
  if (!config || !chosen || mode === 'first') return ''
  const { label: next, price, days } = chosen
  const { saleLabel: label = '' } = config
  const left = numberOf(config.saleDaysLeft)
  const question =
    mode === 'renew'
      ? text('renewContent', RENEW, {
          name,
          label,
          left,
          total: left + numberOf(days),
          date: newEnd(config, chosen, now),
        })
      : text('replaceContent', REPLACE, { name, label, left, next })
  const cost = text('costLine', 'Bu işlem için {{price}} coin harcanacak ({{days}} gün).', { price, days })
  return `${question}\n\n${cost}`
}

const RENEW =
  'Siz ve {{name}} arasında şu anda [{{label}}] türünde bir ilişki bulunmaktadır ve bu ilişkinin süresi {{left}} gün sonra sona erecektir. Bu yenileme işleminden sonra, süre {{total}} güne uzatılacak ve {{date}} tarihinde sona erecektir. Yenilemeyi onaylıyor musunuz?'
const REPLACE =
  'Siz ve {{name}} arasında şu anda [{{label}}] ilişkisi bulunmaktadır ve bu ilişkinin bitmesine {{left}} gün kaldı. Yine de {{next}} ilişkisi kurmak istiyor musunuz? Devam ederseniz, [{{next}}] ilişkisi mevcut [{{label}}] ilişkinizin yerini alacaktır. Geçerlilik süreleri birleştirilmeyecektir.'
