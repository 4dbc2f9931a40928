import type { SpecialIdPrice } from '@protocol/specialIds'
import { queryClient } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'
import { paymentFailed } from '@/features/wallet/payout/paymentFailed'
import { useSpend } from '@/features/wallet/useSpend'
import { dialog } from '@/ui/dialog'
import { ownIdKey } from './ownId'
import { purchaseSpecialId } from './specialIdsApi'
import { fmtDays, shortOfCoins } from './specialIdText'

/** Buys the ID that is typed, for the time that is chosen. */
export function useBuyId(value: string, patternCode: string, price: SpecialIdPrice | undefined, onBought: () => void) {
  const { days = 0, coins } = price ?? {}
  return useSpend({
    what: `special ID ${value}`,
    price: coins,
    short: ({ required = coins }) => shortOfCoins(required),
    async send() {
      const answer = await purchaseSpecialId(value, patternCode, days)
      return { ...answer, newBalance: answer?.balance }
    },
    done(answer) {
      onBought()
      refreshUser()
      queryClient.removeQueries({ queryKey: ownIdKey })
      dialog.tell({
        title: 'Tebrikler! 🎉',
        message: `${answer.value ?? value} artık senin (${fmtDays(days)}).`,
        tone: 'success',
      })
    },
    failed: (error) => paymentFailed(error, { title: 'Başarısız' }),
  })
}
