import type { GameHistoryRow, GameText } from '@protocol/wallet'
import { fixed, groupedFixed } from '@/core/numbers'
import { isRecord, knownNumber, recordsIn, textIn } from '@/core/records'
import { dateText, msOf } from '@/core/times'
import { dateFormat } from '@/i18n/dateFormat'
import type { Language } from '@/i18n/languages'
import type { IconName } from '@/ui/Icon'

const icons = new Map<string | undefined, IconName>([
  ['round', 'disc-outline'],
  ['spin', 'grid-outline'],
  ['session', 'fish-outline'],
  ['crash', 'rocket-outline'],
  ['table', 'people-outline'],
])

export const iconOf = ({ kind }: GameHistoryRow): IconName => icons.get(kind) ?? 'game-controller-outline'

/** A name of the service's own, in the language nearest to the app's. */
export const nameOf = (name: GameText | undefined, language: string): string =>
  (isRecord(name) ? textIn(name, language.startsWith('tr') ? 'tr' : 'en') : name) ?? ''

/** A figure that only some kinds of games have. */
export const infoOf = ({ info }: GameHistoryRow, key: string): number | undefined =>
  recordsIn(info).find(({ k }) => k === key)?.v

/** "1,250": coins are whole. */
export const fmt = (coins: number | undefined): string => groupedFixed(Number(coins), 0)

/** "×2.5" */
export const mult = (value: number): string => `×${Number(fixed(Number(value), 2))}`

export const netOf = ({ bet = 0, win = 0 }: GameHistoryRow): number => win - bet

/** Without a payout of its own a choice has won when it is what came out, and the game paid. */
export function hasWon(
  pick: NonNullable<GameHistoryRow['picks']>[number],
  { result, win = 0 }: GameHistoryRow,
  language: string,
): boolean {
  const paid = knownNumber(pick.win)
  if (paid !== undefined) return paid > 0
  const outcome = nameOf(result?.name, language)
  return outcome !== '' && outcome === nameOf(pick.name, language) && win > 0
}

const day = { day: '2-digit', month: 'short' } as const

/** "05 Mar  14:30:09", the day as the language writes it. What is no date stays as it is. */
export function formatWhen(at: string | number | undefined, language: Language): string {
  const date = new Date(msOf(at))
  if (Number.isNaN(date.getTime())) return String(at ?? '')
  return `${dateFormat(language, day)(date)}  ${dateText(date, 'HH:mm:ss')}`
}
