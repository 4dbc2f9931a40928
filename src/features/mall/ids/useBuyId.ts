import type { SpecialIdPrice } from '@protocol/specialIds'
import { refreshUser } from '@/core/refreshUser'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { ownIdKey } from './ownId'
import { useReplaceQuestions } from './replaceQuestions'
import { purchaseSpecialId } from './specialIdsApi'
import { fmtDays, shortOfCoins } from './specialIdText'
import { forgetIdChecks } from './useIdCheck'

/** Buys the ID that is typed, for the time that is chosen. */
export function useBuyId(value: string, patternCode: string, price: SpecialIdPrice | undefined, onBought: () => void) {
  const t = useText('screens')
  const { days = 0, coins } = price ?? {}
  const replacing = useReplaceQuestions()
  return useSpend({
    what: `special ID ${value} ${days}`,
    price: coins,
    short: ({ required = coins }) => shortOfCoins(required),
    ask: () => replacing(value, days),
    async send() {
      forgetIdChecks()
      const answer = await purchaseSpecialId(value, patternCode, days)
      return { ...answer, newBalance: answer?.balance }
    },
    refresh: [ownIdKey],
    done(answer) {
      onBought()
      refreshUser()
      dialog.tell({
        title: t('specialId.congratulations'),
        message: t('specialId.bought', { id: answer.value ?? value, days: (say) => fmtDays(say, days) }),
        tone: 'success',
      })
    },
    failed: (error) =>
      dialog.fail(error, { title: t('specialId.buyFailed'), texts: { ID_TAKEN: t('specialId.taken') } }),
  })
}
