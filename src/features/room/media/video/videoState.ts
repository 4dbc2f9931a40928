import type { VideoQueueItem } from '@protocol/roomMedia'
import { viewerRole } from '@protocol/rules/roomRoles'
import { controlsVideo } from '@protocol/rules/videoControl'
import { isRecord, textIn } from '@/core/records'
import { mapKeepIdentity } from '@/features/visit/people/seats'
import { addRoomPart } from '@/features/visit/roomParts'
import type { HiddenPerson } from '@/features/visit/roomTypes'
import { addRoomState, type RoomState } from '@/features/visit/useRoom'
import type { OpenVideo } from './videoSync'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** What the room watches, as it was last told. Null: nothing. */
    video: OpenVideo | null
    /** Up next. */
    videoQueue: readonly VideoQueueItem[]
    /** Suggestions that wait for a yes. */
    videoPending: readonly VideoQueueItem[]
  }
}

addRoomState({ video: null, videoQueue: [], videoPending: [] })
addRoomPart({
  mask: ({ videoQueue, videoPending }, hidden) => ({
    videoQueue: maskQueue(videoQueue, hidden),
    videoPending: maskQueue(videoPending, hidden),
  }),
})

/** Whether the viewer plays, pauses and seeks for everybody: `useRoom(isVideoController)`. */
export const isVideoController = ({ video, room, me }: RoomState): boolean =>
  controlsVideo(video, me.id, viewerRole(room, me.id))

/** Damaged entries are left out. */
export const readQueue = (list: unknown): VideoQueueItem[] =>
  Array.isArray(list) ? list.flatMap((item) => readItem(item) ?? []) : []

/** Without the `cover`: anybody could make every phone load from any address. */
function readItem(item: unknown): VideoQueueItem | null {
  const vid = textIn(item, 'vid')
  if (!isRecord(item) || !vid || (typeof item.id !== 'string' && typeof item.id !== 'number')) return null
  return { id: String(item.id), vid, title: textIn(item, 'title'), byNick: textIn(item, 'byNick') }
}

/** Whoever has hidden since they put a video there. */
export const maskQueue = (
  queue: readonly VideoQueueItem[],
  hidden: readonly HiddenPerson[],
): readonly VideoQueueItem[] =>
  mapKeepIdentity(queue, (item) => {
    const mask = item.byNick && hidden.find(({ formerName }) => formerName === item.byNick)
    return mask ? { ...item, byNick: mask.name } : item
  })
