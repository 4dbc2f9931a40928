import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { checkSpecialId } from './specialIdsApi'

const checkKey = ['specialId', 'check']

/** An ID that somebody tries to buy is theirs or taken from then on. */
export const forgetIdChecks = () => queryClient.resetQueries({ queryKey: checkKey })

/** Whether an ID is still free. Each text has an answer of its own, so a late one says nothing of what is typed by then. */
export function useIdCheck(value: string, patternCode: string) {
  const t = useText('screens')
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: [...checkKey, patternCode, value],
    queryFn: () => checkSpecialId(value, patternCode),
    enabled: false,
  })
  return {
    answer: isFetching || error ? undefined : data,
    isChecking: isFetching,
    async check() {
      const outcome = await refetch()
      if (outcome.error) dialog.fail(outcome.error, { title: t('mall.error') })
    },
  }
}
