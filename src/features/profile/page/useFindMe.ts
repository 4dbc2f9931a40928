import type { UserServerEvents } from '@protocol/users'
import { useQuery } from '@tanstack/react-query'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { queryClient } from '@/core/queryClient'
import { getOtherUserActiveRoom } from '@/features/visit/roomsApi'
import { enterRoom } from '@/features/visit/roomVisit'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { useText } from '@/i18n/useText'
import { lighten } from '@/ui/colorMath'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

/** The room somebody sits in, as a call answers it and as an event tells it. */
type Whereabouts = Pick<UserServerEvents['user_room_status_changed'], 'hasActiveRoom' | 'room'>

const NOWHERE: Whereabouts = { hasActiveRoom: false, room: null }

const keyOf = (userId: string) => ['whereabouts', userId]

const roomIn = (found: Whereabouts | undefined) => (found?.hasActiveRoom && found.room?._id ? found.room : null)

/** Like the secondary text, but opaque: it fills the notice's button, too. */
const quiet = { icon: 'radio-outline', iconColor: lighten(colors.surfaceHigh, 0.65) } as const

/** What is learned anew counts more than an answer that is still on its way. */
async function keep(userId: string, found: Whereabouts): Promise<void> {
  const queryKey = keyOf(userId)
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData(queryKey, found)
}

/** The room somebody sits in, and the way there. */
export function useFindMe(userId: string, { enabled }: { enabled: boolean }) {
  const t = useText('screens')
  const { data, refetch } = useQuery({
    queryKey: keyOf(userId),
    queryFn: async (): Promise<Whereabouts> => (await getOtherUserActiveRoom(userId)) ?? NOWHERE,
    enabled,
  })

  useSocketEvents(
    {
      user_room_status_changed({ userId: whose, hasActiveRoom, room }) {
        if (whose === userId) void keep(userId, { hasActiveRoom, room })
      },
    },
    { enabled },
  )

  const { run, busy } = useAction({
    // What the page knows may be old.
    send: () => unlessMoved(() => getOtherUserActiveRoom(userId)),
    done(found) {
      const room = roomIn(found)
      void keep(userId, room ? found : NOWHERE)
      // Some services name rooms by number.
      if (room) return enterRoom(String(room._id), room.roomName, room.coverImage)
      dialog.tell({ title: t('userProfile.roomEnded'), message: t('userProfile.userLeftRoom'), ...quiet })
    },
    failed: () =>
      dialog.tell({
        title: t('common:status.error'),
        message: t('common:alerts.failedJoinRoom'),
        tone: 'error',
        icon: 'alert-circle-outline',
      }),
  })

  return { room: roomIn(data), refresh: refetch, find: run, isFinding: busy }
}
