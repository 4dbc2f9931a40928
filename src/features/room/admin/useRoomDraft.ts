import { useShallow } from 'zustand/react/shallow'
import { useRoom } from '@/features/visit/useRoom'
import { draftOf, type RoomDraft, useRoomEdits } from './editRoom'

/** Name, tag, announcement and cover as the viewer sees them. */
export function useRoomDraft(): RoomDraft {
  const face = useRoom(
    useShallow(({ room }) => ({
      roomName: room?.roomName,
      roomTag: room?.roomTag,
      announcement: room?.announcement,
      coverImage: room?.coverImage,
      coverPendingSince: room?.coverPendingSince,
    })),
  )
  return draftOf(face, useRoomEdits())
}
