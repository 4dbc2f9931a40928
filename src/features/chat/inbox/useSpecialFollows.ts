import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useSessionUser } from '@/core/session'
import { addSpecialFollow, getSpecialFollows, removeSpecialFollow } from '@/features/people/usersApi'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'

const keyOf = (viewerId: string) => ['specialFollows', viewerId]
const useViewerId = () => useSessionUser((user) => user?._id ?? '')

/** Whom the user follows more closely than others. */
export function useSpecialFollows(enabled: boolean) {
  const viewerId = useViewerId()
  const { data: ids = nobody, refetch } = useQuery({
    queryKey: keyOf(viewerId),
    queryFn: async () => (await getSpecialFollows()).map(({ _id }) => _id),
    enabled: enabled && viewerId !== '',
  })
  return { ids, refresh: refetch }
}

const nobody: readonly string[] = []

/** The star of one person. */
export function useSpecialFollow(userId: string) {
  const key = keyOf(useViewerId())
  const show = (on: boolean) =>
    queryClient.setQueryData<readonly string[]>(key, (known = nobody) => {
      const others = known.filter((id) => id !== userId)
      return on ? [...others, userId] : others
    })

  return useAction<boolean>({
    apply(on) {
      // An answer on its way would take it back.
      queryClient.cancelQueries({ queryKey: key })
      show(on)
      return () => show(!on)
    },
    send: (on) => (on ? addSpecialFollow(userId) : removeSpecialFollow(userId)),
    refresh: [key],
    failed: (error) => dialog.fail(error, { icon: 'alert-circle-outline' }),
  })
}
