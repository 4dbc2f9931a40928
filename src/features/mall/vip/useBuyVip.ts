import type { VipLevel } from '@protocol/vip'
import { formatNumber, grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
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

/** For texts such as "60K coins / 30 days". */
export const priceOf = ({ coinPrice, durationDays = 30 }: VipLevel) => ({
  coins: formatNumber(coinPrice),
  count: numberOf(durationDays),
})

export const nameOf = ({ name, level }: VipLevel) => name || `VIP ${level}`

/** Asked of whoever can't pay for VIP. */
export function shortOfCoins({ required, available }: Lack, { coinPrice }: VipLevel): Question {
  const t = i18n.bind('screens')
  return {
    title: t('vipCenter.notEnoughCoins'),
    message: t('vipCenter.shortMessage', {
      required: grouped(required ?? coinPrice),
      available: grouped(available),
    }),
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
      message: [t('vipCenter.buyMessage', priceOf(entry)), own].filter(Boolean).join('\n\n'),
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
        message: t('vipCenter.activatedMessage', { vip: nameOf(entry) }),
        tone: 'success',
      })
    },
    failed: (error) => dialog.fail(error, { title: t('vipCenter.purchaseFailed'), icon: 'alert-circle-outline' }),
  })
}
