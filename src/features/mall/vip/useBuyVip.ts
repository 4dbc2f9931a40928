import type { VipLevel } from '@protocol/vip'
import { formatNumber } from '@/core/numbers'
import { refreshUser } from '@/core/refreshUser'
import type { Lack } from '@/features/wallet/spend'
import { useSpend } from '@/features/wallet/useSpend'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { allMallKeys } from '../useStoreItems'
import { buyVip } from './vipApi'
import { vipKey } from './vipQuery'

/** "60K coins / 30 days", in English everywhere. */
export const priceText = ({ coinPrice, durationDays = 30 }: VipLevel, between = ' / ') =>
  `${formatNumber(coinPrice)} coins${between}${durationDays} days`

export const nameOf = ({ name, level }: VipLevel) => name || `VIP ${level}`

/** Asked of whoever can't pay for VIP. */
export function shortOfCoins({ required, available }: Lack, { coinPrice }: VipLevel): Question {
  const t = i18n.bind('screens')
  const amounts = `Required: ${formatNumber(required ?? coinPrice)}\nAvailable: ${formatNumber(available)}`
  return {
    title: t('vipCenter.notEnoughCoins'),
    message: `Not enough coins. Want to recharge?\n\n${amounts}`,
    icon: 'wallet-outline',
    iconColor: colors.warning,
    yes: t('mall.recharge'),
    no: t('mall.cancel'),
  }
}

/** Buys the VIP level in view. `own` says which one they have, and until when. */
export function useBuyVip(level: number, own: string | null) {
  const t = useText('screens')
  return useSpend<VipLevel>({
    what: `VIP ${level}`,
    price: ({ coinPrice }) => coinPrice,
    short: shortOfCoins,
    ask: (entry) => ({
      title: t('vipCenter.buyLevelTitle', { level: nameOf(entry) }),
      message: [priceText(entry), own].filter(Boolean).join('\n\n'),
      icon: 'diamond-outline',
      iconColor: colors.primary,
      yes: t('vipCenter.buy'),
      no: t('mall.cancel'),
    }),
    send: (entry) => buyVip(entry.level),
    // It brings a frame, a bubble and more.
    refresh: [vipKey, ...allMallKeys],
    done(_answer, entry) {
      refreshUser()
      dialog.tell({
        title: t('vipCenter.vipActivated'),
        message: `${nameOf(entry)} is now active on your account.`,
        tone: 'success',
      })
    },
    failed: (error) =>
      dialog.fail(error, {
        title: t('vipCenter.purchaseFailed'),
        fallback: 'Please try again.',
        icon: 'alert-circle-outline',
      }),
  })
}
