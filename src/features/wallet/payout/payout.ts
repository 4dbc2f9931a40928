import type { BeanSource } from '@protocol/wallet'
import type { RouteParams } from '@/core/pages/routes'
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

/** Beans aren't for sale, so nothing is offered. The page takes over what the server says there is. */
export function tooFewBeans(format: (beans: number) => string, onBalance?: (balance: number) => void) {
  return ({ available }: Lack): Question | undefined => {
    if (typeof available === 'number') onBalance?.(available)
    dialog.tell({
      title: i18n.t('screens:withdraw.insufficientBalance'),
      message: typeof available === 'number' ? `${i18n.t('screens:withdraw.max')}: ${format(available)}` : undefined,
      icon: 'wallet-outline',
    })
    return undefined
  }
}
