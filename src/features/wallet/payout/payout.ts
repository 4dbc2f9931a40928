import type { BeanSource } from '@protocol/wallet'
import { AppEvents } from '@/core/buses'
import type { RouteParams } from '@/core/pages/routes'
import { readAnew } from '@/core/queryClient'
import { i18n } from '@/i18n/i18n'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { gradients, palette } from '@/ui/theme'
import type { Lack } from '../spend'

export type Payer = RouteParams['WithdrawScreen']['role']

type Look = { color: string; gradient: readonly [string, string]; source: BeanSource }

/** Whose beans they are, and the colour of everything on the page. */
export const payers: Record<Payer, Look> = {
  broadcaster: { color: palette.magenta.base, gradient: gradients.magentaDeep, source: 'personal' },
  agency_owner: { color: palette.cyan.light, gradient: gradients.cyan, source: 'agency' },
  agency_assistant: { color: palette.gold.base, gradient: gradients.gold, source: 'personal' },
}

export const beansKey = ['payout', 'beans']

/** What every payout takes as its `refresh`: the balance on its page, and whatever the pages behind show of it. */
export function beansChanged(): Promise<boolean> {
  AppEvents.emit('wallet_updated')
  return readAnew([beansKey])
}

/** Beans aren't for sale, so nothing is offered. */
export function tooFewBeans(format: (beans: number) => string) {
  return ({ available }: Lack): Question | undefined => {
    dialog.tell({
      title: i18n.t('screens:withdraw.insufficientBalance'),
      message: typeof available === 'number' ? `${i18n.t('screens:withdraw.max')}: ${format(available)}` : undefined,
      icon: 'wallet-outline',
    })
    return undefined
  }
}
