import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useSessionUser } from '@/core/session'
import { addSpecialFollow, getSpecialFollows, removeSpecialFollow } from '@/features/profile/usersApi'
import { dialog } from '@/ui/dialog'
import { useAction } from '@/ui/useAction'

/** Whom the user follows more closely than others. */
export function useSpecialFollows(enabled: boolean) {
  const client = useQueryClient()
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const key = ['specialFollows', viewerId]
  const { data: ids = nobody, refetch } = useQuery({
    queryKey: key,
    queryFn: async () => ((await getSpecialFollows()).specialFollows ?? []).map(({ _id }) => _id),
    enabled: enabled && viewerId !== '',
  })

  const change = (userId: string, on: boolean) =>
    client.setQueryData<readonly string[]>(key, (known = []) => {
      const others = known.filter((id) => id !== userId)
      return on ? [...others, userId] : others
    })

  const { run } = useAction({
    apply({ userId, on }: { userId: string; on: boolean }) {
      // An answer on its way would take it back.
      client.cancelQueries({ queryKey: key })
      change(userId, on)
      return () => change(userId, !on)
    },
    send: ({ userId, on }) => (on ? addSpecialFollow(userId) : removeSpecialFollow(userId)),
    failed: (error) => dialog.fail(error, { icon: 'alert-circle-outline' }),
  })

  return { ids, refresh: refetch, set: (userId: string, on: boolean) => run({ userId, on }) }
}

const nobody: readonly string[] = []
