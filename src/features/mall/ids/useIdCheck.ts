import { useQuery } from '@tanstack/react-query'
import { dialog } from '@/ui/sheets/dialog'
import { checkSpecialId } from './specialIdsApi'

/** Whether an ID is still free. Each text has an answer of its own, so a late one says nothing of what is typed by then. */
export function useIdCheck(value: string, patternCode: string) {
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: ['specialId', 'check', patternCode, value],
    queryFn: () => checkSpecialId(value, patternCode),
    enabled: false,
  })
  return {
    answer: isFetching || error ? undefined : data,
    isChecking: isFetching,
    async check() {
      const outcome = await refetch()
      if (outcome.error) dialog.fail(outcome.error, { title: 'Hata' })
    },
  }
}
