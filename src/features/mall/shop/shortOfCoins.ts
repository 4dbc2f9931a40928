import { i18n } from '@/i18n/i18n'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const t = i18n.bind('screens')

/** Asked of whoever can't pay for something in the mall, for themselves or for a friend. */
export const shortOfCoins = (): Question => ({
  title: t('mall.insufficientCoins'),
  message: t('mall.rechargeFirstMsg'),
  icon: 'wallet-outline',
  iconColor: colors.error,
  yes: t('mall.recharge'),
  no: t('mall.cancel'),
})
