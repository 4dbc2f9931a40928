import type { WalletTransaction } from '@protocol/wallet'
import { msOf } from '@/core/times'
import { dateFormat } from '@/i18n/dateFormat'
import type { Language } from '@/i18n/languages'
import type { TextKey, Translate } from '@/i18n/textTypes'
import { withAlpha } from '@/ui/colorMath'
import type { IconName } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'

type Key = TextKey<'screens'>
type Look = { color: string; background: string }
export type TypeConfig = Look & { icon: IconName; labelKey?: Key }

const tint = (color: string): Look => ({ color, background: withAlpha(color, 0.12) })
const pink = tint(palette.magenta.base)
const sky = tint(palette.cyan.light)
const green = { color: colors.success, background: colors.successFade }
const red = { color: colors.error, background: colors.errorFade }
const grey = { color: colors.textMuted, background: palette.glass.base }

const config = (icon: IconName, look: Look, labelKey?: Key): TypeConfig => ({ icon, labelKey, ...look })

const configs = new Map([
  ['store_purchase', config('storefront-outline', pink, 'transactionHistory.storePurchase')],
  ['coindealer_purchase', config('wallet-outline', sky, 'transactionHistory.coinPurchase')],
  [
    'coindealer_transfer',
    config('swap-horizontal-outline', tint(palette.gold.base), 'transactionHistory.coinTransfer'),
  ],
  ['usd_transfer_to_coindealer', config('cash-outline', green, 'transactionHistory.usdTransferToCoindealer')],
  ['gift_sent', config('gift-outline', pink, 'transactionHistory.giftSent')],
  ['gift_received', config('gift-outline', green, 'transactionHistory.giftReceived')],
  ['diamond_convert', config('repeat-outline', tint(palette.cyan.base), 'transactionHistory.diamondConvert')],
  ['withdrawal_request', config('arrow-up-circle-outline', red, 'transactionHistory.withdrawal')],
  ['commission', config('trending-up-outline', green, 'creatorHub.agencyAssistant.commission')],
  ['topup', config('add-circle-outline', green, 'transactionHistory.topup')],
  ['admin_credit', config('shield-checkmark-outline', sky, 'transactionHistory.adminCredit')],
  ['admin_debit', config('shield-outline', grey, 'transactionHistory.adminDebit')],
])

const fallbackConfig = config('swap-vertical-outline', grey)
const getFallbackConfig = () => fallbackConfig

/** Icon, colours and name of a type of transaction. */
export const getTypeConfig = (type?: string): TypeConfig => configs.get(type ?? '') ?? getFallbackConfig()

/** A type that nobody here knows shows as the server calls it. */
export function labelOf({ type }: WalletTransaction, t: Translate<'screens'>): string {
  const { labelKey } = getTypeConfig(type)
  return labelKey ? t(labelKey) : (type ?? '')
}

/** Null once it is carried out. */
export function statusKeyOf({ status }: WalletTransaction) {
  if (status === 'completed') return null
  return status === 'pending' ? 'transactionHistory.statusPending' : 'transactionHistory.statusRejected'
}

const marks = new Map([
  ['usd', 'beans'],
  ['diamonds', '💎'],
  ['silver', '🥈'],
])

/** "beans", "coins", or the sign that stands before the amount. */
export const unitOf = ({ currency }: WalletTransaction): string => marks.get(currency?.toLowerCase() ?? '') ?? 'coins'

/** The sign stands beside it. */
export const sizeOf = ({ amount }: WalletTransaction): number => Math.abs(Number(amount)) || 0

const day = { day: '2-digit', month: 'short', year: 'numeric' } as const
const hour = { hour: '2-digit', minute: '2-digit' } as const

/** "05 Mar 2026  02:30 pm", as the language writes it. What is no date stays as it is. */
export function formatDate(value: string | undefined, language: Language): string {
  const date = new Date(msOf(value))
  if (Number.isNaN(date.getTime())) return value ?? ''
  const locale = language === 'en' ? 'en-IN' : language
  return [day, hour].map((options) => dateFormat(locale, options)(date)).join('  ')
}
